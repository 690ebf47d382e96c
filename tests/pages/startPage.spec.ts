import { expect, takePictures, test } from "../app";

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
