import type { Page } from "@playwright/test";
import type * as loginGate from "../../mobile/client/core/loginGate";
import type { ViewName } from "../../mobile/client/core/places";
import { addressOf, expect, restAfterTaps, stopTime, submitLogin, tapTwice, test } from "../app";
import { openSample } from "../openSample";
import { logIn, nextCall } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name });

test("a resident logs in, and the app is there again tomorrow", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  await page.getByLabel("手机号码").fill("13800010086");
  await page.keyboard.press("Enter");
  await page.keyboard.type("123456");
  await page.keyboard.press("Enter");
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
  // The phone encrypts it first
  await expect.poll(() => page.evaluate(() => localStorage["LocalUserInfo.{}"])).toBeDefined();

  const tomorrow = await page.context().newPage();
  await tomorrow.goto("/");
  await expect(tomorrow.getByText("特A8K356", { exact: true })).toBeVisible();
});

test("a login after a reload leads home too, not back to the page for guests", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  await expect(page.getByLabel("登录密码")).toBeVisible();
  await page.reload();
  await submitLogin(page, "13800010086");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("a guest who opens a resident's screen by its address stands there after the login", async ({ page }) => {
  await page.goto(addressOf("SetupVehListView"));
  await submitLogin(page, "13800010086");
  await expect(page).toHaveURL(addressOf("SetupVehListView"));
  await expect(page.getByText("特A5R721")).toBeVisible();
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

for (const [phone, password, message, field] of [
  ["12800010086", "123456", "请输入正确的手机号码！", "手机号码"],
  ["1380001008", "123456", "请输入正确的手机号码！", "手机号码"],
  ["13800010086", "12345", "请输入正确的登录密码！", "登录密码"],
] as const) {
  test(`"${message}" for ${phone} and ${password}`, async ({ page }) => {
    await page.goto(addressOf("SetupLoginView"));
    await submitLogin(page, phone, password);
    await expect(page.getByRole("alertdialog")).toContainText(message);
    await button(page, "确定").tap();
    await expect(page.getByLabel(field)).toBeFocused();
  });
}

test("a second quick tap on a message doesn't reach the button below it", async ({ page, clock }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto(addressOf("SetupLoginView"));
  await submitLogin(page, "13800010086", "654321");
  await restAfterTaps(page);
  await button(page, "确定").tap({ trial: true });
  const ok = await button(page, "确定").boundingBox();
  const login = await page.getByText("登录", { exact: true }).boundingBox();
  if (!ok || !login) throw new Error("Both stand there");
  const y = Math.max(ok.y, login.y) + 4;
  expect(y).toBeLessThan(Math.min(ok.y + ok.height, login.y + login.height));
  let calls = 0;
  // Some seconds after its start the app asks for a newer version
  page.on("request", (request) => /\/remote\/(?!version)/.test(request.url()) && calls++);
  await stopTime(page, clock);
  await page.touchscreen.tap(180, y);
  await page.touchscreen.tap(180, y);
  await clock.resume();
  await clock.runFor(600);
  expect(calls).toBe(0);
  await expect(page.getByRole("alertdialog")).toBeHidden();
});

for (const [phone, view, message] of [
  ["13800010002", "SetupRegisterCarView", ""],
  ["13800010003", "SetupSelectRegisterCarView", ""],
  ["13800010005", "SetupHomeView", "登录成功，您可以通过点击“账号”-“修改密码”进行密码修改。"],
] as [string, ViewName, string][]) {
  test(`${phone} comes to ${view}`, async ({ page }) => {
    await page.goto(addressOf("SetupLoginView"));
    await submitLogin(page, phone);
    await expect(page).toHaveURL(addressOf(view));
    if (message) await expect(page.getByRole("alertdialog")).toContainText(message);
  });
}

test("vehicles that a login doesn't bring are fetched before one is chosen", async ({ page }) => {
  await page.goto(addressOf("SetupLoginView"));
  await nextCall(page, { method: "getUserVehicleInfo", reply: { status: 502, text: "" } });
  await submitLogin(page, "13800010003");
  await button(page, "重试").tap();
  await page.getByText("特A6T208").tap();
  await button(page, "提交").tap();
  await expect(page).toHaveURL(addressOf("SetupRegisterJszView"));
});

test("what waits for the login goes on after it, once, and back leads to where the user was", async ({ page }) => {
  await openSample(page, "SetupServeProtocolView");
  await openSample<typeof loginGate>(page, "SetupLoginView", {
    afterLogin(loggedIn) {
      if (loggedIn) location.hash = "SettingPlace:SetupAdviseView";
    },
  });
  await page.getByLabel("手机号码").fill("13800010086");
  await page.getByLabel("登录密码").fill("123456");
  let calls = 0;
  page.on("request", (request) => request.url().endsWith("remote/user") && calls++);
  await tapTwice(page, button(page, "登录"));
  await expect(page).toHaveURL(/SetupAdviseView/);
  expect(calls).toBe(1);
  await page.goBack();
  await expect(page).toHaveURL(/SetupServeProtocolView/);
});

test("the browser's back doesn't go round between home and the login", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  await submitLogin(page, "13800010086");
  const plate = page.getByText("特A8K356", { exact: true });
  await expect(plate).toBeVisible();
  await page.goBack();
  await expect(plate).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL("about:blank");
});

test("an expired login leads out also from a screen with words of its own for a failure", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupModifyUserNameView");
  await nextCall(page, { method: "modifyUserName", refusal: { code: "M-01" } });
  await button(page, "保存").tap();
  await expect(page).toHaveURL(addressOf("SetupPreLoginView"));
});
