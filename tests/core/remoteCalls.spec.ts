import type { Page } from "@playwright/test";
import { expect, test } from "../app";
import { nextCall } from "../server";

// The device page calls methods through the app's own code
test.use({ viewport: { width: 1400, height: 900 }, isMobile: false, hasTouch: false });

const appOf = (page: Page) => page.frameLocator("iframe");

async function open(page: Page) {
  await page.goto("/device");
  await expect(appOf(page).getByRole("button", { name: "登录" })).toBeVisible();
}

async function call(page: Page, method: string, args: unknown[] = []) {
  await page.getByLabel("Method").selectOption({ label: method });
  await page.getByLabel("Arguments").fill(JSON.stringify(args));
  await page.getByRole("button", { name: "Call", exact: true }).click();
}

/** The app says this, and nothing more after the user has read it. */
async function expectOneAlert(page: Page, text: string) {
  const alert = appOf(page).getByRole("alertdialog");
  await expect(alert).toContainText(text);
  await alert.getByRole("button", { name: "确定" }).click();
  await expect(page.getByLabel("Outcome")).not.toHaveText("…");
  await expect(alert).toBeHidden();
}

test("a wrong password is told in the server's words", async ({ page }) => {
  await open(page);
  await call(page, "login", ["13800010086", "0", null]);
  await expectOneAlert(page, "手机号码或密码有误，请重新输入！");
});

test("a web page instead of an answer looks like a weak network", async ({ page }) => {
  await open(page);
  await nextCall(page, { reply: { status: 200, text: "<html></html>" } });
  await call(page, "getCitys");
  await expectOneAlert(page, "你的网络好像有点问题,请重试![M-97]");
});

test("so does an answer that doesn't come", async ({ page, clock }) => {
  await open(page);
  await nextCall(page, { silence: true });
  const sent = page.waitForRequest("**/remote/user");
  await call(page, "getCitys");
  await sent;
  await clock.runFor(35_000);
  await expect(appOf(page).getByRole("alertdialog")).toBeHidden();
  await clock.runFor(1000);
  await expectOneAlert(page, "你的网络好像有点问题,请重试![M-97]");
});

test("without a network the app says so", async ({ page }) => {
  await open(page);
  await page.getByLabel("Network").uncheck();
  await call(page, "getCitys");
  await expectOneAlert(page, "你的网络好像有点问题,请重试![M-98]");
});

test("an expired login leads to the page before the login, without a word", async ({ page }) => {
  await page.goto("/device#UserPlace:SetupLoginView");
  await expect(appOf(page).getByRole("button", { name: "返回" })).toBeVisible();
  await call(page, "modifyJSZAndDABM", ["", "", ""]);
  await expect(appOf(page).getByRole("button", { name: "注册" })).toBeVisible();
  await expect(appOf(page).getByRole("alertdialog")).toBeHidden();
});
