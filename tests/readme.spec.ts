import { test } from "./app";
import { openSample, untilOpen } from "./openSample";
import { logIn, setRoadHour } from "./server";

test.skip(process.env.PICTURES !== "readme", "draws the picture that README.md begins with");
test.use({ viewport: { width: 360, height: 740 }, deviceScaleFactor: 2 });

test("home, the road map and a fine stand side by side", async ({ page, context }) => {
  await logIn(page);
  await setRoadHour(page, 8);
  const phones: string[] = [];
  for (const view of ["SetupHomeView", "SetupRoadSpeedView", "SetupQueryViolationsView"] as const) {
    await openSample(page, view);
    await untilOpen(page);
    await page.waitForLoadState("networkidle");
    await page.waitForTimeout(3000);
    phones.push((await page.screenshot()).toString("base64"));
  }
  const sheet = await context.newPage();
  await sheet.setViewportSize({ width: 1200, height: 800 });
  await sheet.setContent(`
    <style>
      body { display: flex; justify-content: space-evenly; align-items: center; height: 100vh; margin: 0; background: #dfe7f2 }
      img { width: 340px; border: 8px solid #1b2733; border-radius: 32px; box-shadow: 0 12px 32px #1b273344 }
    </style>
    ${phones.map((phone) => `<img src="data:image/png;base64,${phone}">`).join("")}`);
  await sheet.screenshot({ path: "README.jpg", quality: 72, scale: "css" });
});
