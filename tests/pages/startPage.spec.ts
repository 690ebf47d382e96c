import { expect, takePictures, test } from "../app";
import { logIn } from "../server";

test("welcomes until the app is there", async ({ page }) => {
  let release = () => {};
  const released = new Promise<void>((done) => {
    release = done;
  });
  await page.route(/\.[jt]s$/, async (route) => {
    await released;
    await route.continue();
  });
  await page.goto("/", { waitUntil: "commit" });

  await expect(page).toHaveTitle("Varnholt交警");
  await expect(page.locator("#welcome img")).toBeInViewport();
  await expect(page.locator("#loading")).toBeInViewport();
  await takePictures(page, "welcome");

  release();
  await expect(page.getByRole("button", { name: "登录" })).toBeInViewport();
  await expect(page.getByText("2.0.0")).toBeVisible();
  await expect(page.locator("#welcome, #loading, #version")).toBeHidden();
});

test("has a phone on the desk, and works without", async ({ page }) => {
  for (const [address, phone] of [
    ["/", true],
    ["/?phone=none", false],
  ] as const) {
    await page.goto(address);
    await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
    expect(await page.evaluate(() => "JsProxy" in window)).toBe(phone);
  }
});

test("all that the app and its pages need lies in their own folder", async ({ page, baseURL }) => {
  const folder = new URL("/city/", baseURL).href;
  const elsewhere: string[] = [];
  await page.route(/^http/, (route) => {
    const url = route.request().url();
    if (!url.startsWith(folder)) elsewhere.push(url);
    return route.continue({ url: url.replace("/city/", "/") });
  });
  await logIn(page);
  await page.goto(folder);
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
  for (const address of ["#LocationPlace:SetupRoadSpeedView", "html/TerminalMap.html"]) {
    await page.goto(folder + address);
    await expect(page.locator("canvas").first()).toBeVisible();
  }
  await page.goto(`${folder}html/ShareVideo.html`);
  await expect(page.locator("img")).toHaveJSProperty("naturalWidth", 88);
  expect(elsewhere).toEqual([]);
});
