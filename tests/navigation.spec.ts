import type { Page } from "@playwright/test";
import { expect, swipe, test } from "./app";

const title = (page: Page, text: string) => expect(page.locator(".HeaderTitle").last()).toHaveText(text);
const address = (page: Page) => page.evaluate(() => location.hash);
/** Waits until one page stands alone. */
const still = (page: Page) => expect(page.locator(".ui-pages > *")).toHaveCount(1);

// Screens without a life of their own: a module that lacks its screen leaves a plain page with the screen's name
test.beforeEach(({ page }) =>
  page.route(/\/Setup(Xxgz|Limit|QueryLimit|Jdc)\w*View[^/]*\.js$/, (route) =>
    route.fulfill({ contentType: "text/javascript", body: "" }),
  ),
);

async function goTo(page: Page, token: string) {
  await page.evaluate((hash) => {
    location.hash = hash;
  }, token);
  await title(page, token.replace(/.*:/, ""));
  await still(page);
}

test("a screen opened by its address stands there, and again after a reload", async ({ page }) => {
  await page.goto("/#TraffPlace:SetupJdcView");
  await title(page, "SetupJdcView");
  const entries = await page.evaluate(() => history.length);
  await page.reload();
  await title(page, "SetupJdcView");
  expect(await page.evaluate(() => history.length)).toBe(entries);
});

test("back from a screen opened by its address leads a guest to the page before the login", async ({ page }) => {
  await page.goto("/#TraffPlace:SetupJdcView");
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test("an unknown address opens the first page, an unknown screen its area's first", async ({ page }) => {
  await page.goto("/#Nowhere:SetupJdcView");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  expect(await address(page)).toBe("");
  await page.goto("/#XxgzPlace:Nothing");
  await title(page, "SetupXxgzServiceView");
});

test("header, swipe, back key and the browser's buttons go through the screens", async ({ page }) => {
  await page.goto("/#XxgzPlace:SetupXxgzServiceView");
  await title(page, "SetupXxgzServiceView");
  for (const view of ["SetupLimit2View", "SetupLimitView", "SetupQueryLimitByAreaView", "SetupLimitDetailView"])
    await goTo(page, `XxgzPlace:${view}`);

  // Twice in a hurry is once
  await page.getByRole("button", { name: "返回" }).dblclick();
  await title(page, "SetupQueryLimitByAreaView");
  await still(page);

  await swipe(page, [100, 400], [195, 400]);
  await swipe(page, [100, 300], [220, 390]);
  await swipe(page, [250, 400], [100, 400]);
  await swipe(page, [100, 400], [210, 440]);
  await title(page, "SetupLimitView");
  await still(page);

  await page.keyboard.press("Escape");
  await title(page, "SetupLimit2View");
  await still(page);

  await page.goBack();
  await title(page, "SetupXxgzServiceView");
  await still(page);
  await page.goForward();
  await title(page, "SetupLimit2View");
});

test("what is tapped while a page is on its way comes when it stands", async ({ page }) => {
  await page.goto("/#XxgzPlace:SetupXxgzServiceView");
  await title(page, "SetupXxgzServiceView");
  await page.waitForTimeout(500); // pages that follow each other faster don't slide
  await page.evaluate(async () => {
    const go = (view: string) => {
      location.hash = `XxgzPlace:${view}`;
      return new Promise((resolve) => setTimeout(resolve, 60));
    };
    await go("SetupLimitView");
    await go("SetupLimit2View");
    await go("SetupLimitDetailView");
  });
  await title(page, "SetupLimitDetailView");
  await still(page);
  await title(page, "SetupLimitDetailView");
});

test("the first page is left only by a second press of the back key", async ({ page }) => {
  await page.goto("/");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page.getByRole("status")).toHaveText("再按一次退出应用");
});

test("a screen that can't be built says so and leaves the way back", async ({ page, errors }) => {
  const broken = "export class SetupPreLoginView { constructor() { throw new Error('broken'); } }";
  await page.route("**/SetupPreLoginView*", (route) => route.fulfill({ contentType: "text/javascript", body: broken }));
  const box = page.waitForEvent("dialog").then(async (dialog) => {
    await dialog.accept();
    return dialog.message();
  });
  await page.goto("/#HomePlace:SetupPreLoginView");
  expect(await box).toBe("界面加载异常");
  await expect(page.getByRole("button", { name: "返回" })).toBeVisible();
  expect(errors.splice(0).join()).toContain("broken");
});

test("a screen that fails on the way is shown as far as it has come", async ({ page, errors }) => {
  const broken = `export class SetupPreLoginView {
    element = document.createElement("div");
    init() { this.element.innerHTML = "<p>built so far</p>"; throw new Error("broken"); }
    update() {}
    onLoad() {}
  }`;
  await page.route("**/SetupPreLoginView*", (route) => route.fulfill({ contentType: "text/javascript", body: broken }));
  page.on("dialog", (dialog) => dialog.accept());
  await page.goto("/#HomePlace:SetupPreLoginView");
  await expect(page.getByText("built so far")).toBeVisible();
  expect(errors.splice(0).join()).toContain("broken");
});

test("a screen whose code does not come tries again at a tap and when the network returns", async ({ page }) => {
  await page.route("**/SetupPreLoginView*", (route) => route.abort());
  await page.goto("/#XxgzPlace:SetupXxgzServiceView");
  await title(page, "SetupXxgzServiceView");
  await page.evaluate(() => {
    location.hash = "HomePlace:SetupPreLoginView";
  });
  const again = page.getByRole("button", { name: "重试" });
  await again.tap();
  await expect(again).toBeVisible();
  await page.unroute("**/SetupPreLoginView*");
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});
