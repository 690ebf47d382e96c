import { addressOf, expect, test } from "./app";

test.describe("on a phone that has never seen the app", () => {
  test.use({ firstStart: true });

  test("the guide comes first, and only once", async ({ page }) => {
    await page.goto("/");
    await expect(page.getByRole("img", { name: "车辆违章" })).toBeVisible();
    await page.getByRole("img", { name: "车辆违章" }).tap();
    await page.getByRole("button", { name: "跳过" }).tap();
    await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
    await page.goto("/");
    await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  });
});

test("the network going and coming back is told once each", async ({ page }) => {
  await page.goto("/");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  await page.evaluate(() => dispatchEvent(new Event("offline")));
  await expect(page.getByText("您的网络未连接!")).toBeVisible();
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expect(page.getByText("您的网络恢复正常!")).toBeVisible();
});

test("an error that nobody catches is reported with its screen, and the user hears of it", async ({ page, errors }) => {
  const reports: string[] = [];
  page.on("request", (request) => {
    if (request.url().endsWith("/version") && request.method() === "POST") reports.push(request.postData() ?? "");
  });
  await page.goto(addressOf("SetupJszView"));
  await expect(page.getByRole("heading", { name: "SetupJszView" })).toBeVisible();
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error("on purpose");
    });
  });
  await expect(page.getByText("加载异常，上报错误信息！")).toBeVisible();
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  expect(errors.splice(0)).toHaveLength(1);
  expect(reports).toHaveLength(1);
});
