import type { Page } from "@playwright/test";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { addressOf, expect, pause, submitLogin, test } from "../app";
import { openSample } from "../openSample";
import { callServer, logIn, nextCall } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** For whom the server takes whoever calls from this phone. */
const whoCalls = async (page: Page) =>
  ((await callServer(page, UserRemoteService, "current")) as { phoneNo: string } | null)?.phoneNo;

test("of two logins on a slow line only the newer one counts, in the app and at the server", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  await nextCall(page, { method: "login", delay: 3 });
  const slow = page.waitForRequest("**/remote/user");
  await submitLogin(page, "13800010005");
  await slow;
  await page.evaluate(() => history.back());
  await button(page, "登录").tap();
  await submitLogin(page, "13800010086");
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
  await page.waitForTimeout(3000);
  expect(await whoCalls(page)).toBe("13800010086");
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
});

for (const [line, orders] of [
  ["bad", []],
  ["dead", [{ method: "unLogin", reply: { status: 500, text: "" } }]],
] as const)
  test(`whoever reads that he couldn't log in leaves nothing of his to the phone's owner: on a ${line} line`, async ({
    page,
  }) => {
    await logIn(page);
    await openSample(page, "SetupSignInUserView");
    await button(page, "退出登录").tap();
    await button(page, "登录").tap();
    for (const order of [{ method: "login", broken: true as const }, ...orders]) await nextCall(page, order);
    await submitLogin(page, "13800010005");
    await expect(page.getByRole("alertdialog")).toContainText("你的网络好像有点问题");
    if (!orders.length) await expect.poll(() => whoCalls(page)).toBeUndefined();
    await page.goto("/");
    await expect(button(page, "注册")).toBeVisible();
    await expect.poll(() => whoCalls(page)).toBeUndefined();
  });

test("a login that was given up leaves the next one's form alone", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  await nextCall(page, { method: "login", delay: 1 });
  const slow = page.waitForRequest("**/remote/user");
  await submitLogin(page, "13800010005");
  await slow;
  await page.goBack();
  await button(page, "登录").tap();
  const phoneNo = page.getByLabel("手机号码");
  await phoneNo.fill("1380001");
  await page.waitForTimeout(2500);
  await expect(phoneNo).toHaveValue("1380001");
  expect(await whoCalls(page)).toBeUndefined();
});

for (const view of ["SetupUserSettingView", "SetupSignInUserView"] as const)
  test(`who goes back before ${view} has logged him out leaves nothing on display`, async ({ page }) => {
    await logIn(page);
    await openSample(page, view);
    await nextCall(page, { method: "unLogin", delay: 1 });
    await button(page, "退出登录").tap();
    await page.goBack();
    const plate = page.getByText("特A8K356", { exact: true });
    await expect(plate).toBeVisible();
    await expect(plate).toBeHidden();
  });

test("who turns out to be no user any more when he unbinds his licence comes to the login, wherever he is", async ({
  page,
}) => {
  await logIn(page);
  await openSample(page, "SetupMyLicenseView");
  await nextCall(page, { method: "unbundlingJszhm", result: null, delay: 2 });
  await button(page, "解绑驾驶证").tap();
  await button(page, "确定").tap();
  await page.goBack();
  await expect(page).not.toHaveURL(addressOf("SetupMyLicenseView"));
  await expect(page).toHaveURL(addressOf("SetupLoginView"));
});

test("a logout that is still on its way doesn't throw out the next user", async ({ page }) => {
  await logIn(page);
  await page.addInitScript(() => {
    const lock = { phoneNo: "13800010086", gesturePassword: ["0", "1", "2", "4"], showGesturePassword: true };
    localStorage['GesturePasswordList.{"gesturePasswordList":[]}'] ??= JSON.stringify({ gesturePasswordList: [lock] });
  });
  await page.goto("/");
  await nextCall(page, { method: "unLogin", delay: 3 });
  const logout = page.waitForResponse("**/remote/user");
  await button(page, "用其他用户登录").tap();
  await submitLogin(page, "13800010005");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  await logout;
  await page.waitForTimeout(3000);
  expect(await whoCalls(page)).toBe("13800010005");
});

test("the vehicles to choose from stay there when the app looks for its user again", async ({ page }) => {
  await page.goto(addressOf("SetupLoginView"));
  await submitLogin(page, "13800010003");
  await expect(page.getByText("特A6T208")).toBeVisible();
  const found = page.waitForResponse("**/remote/user");
  await pause(page, 16);
  await found;
  await page.getByText("特A6T208").tap();
  await button(page, "提交").tap();
  await expect(page).toHaveURL(addressOf("SetupRegisterJszView"));
});

for (const [view, method, next, act] of [
  ["SetupViolationListView", "queryViolation", "SetupLoginView", undefined],
  ["SetupClwzServingMainView", "isContainEmoji", "SetupLoginView", ask],
  ["SetupAccountManagerDetailView", "bindInsure", "SetupPreLoginView", release],
] as const)
  test(`${view} says that the login is over, and leads on to ${next}`, async ({ page }) => {
    await logIn(page);
    await page.goto("/");
    await nextCall(page, { method, refusal: { code: "M-01", message: "登录超时，请重新登录" } });
    await openSample(page, view);
    await act?.(page);
    await expect(page.getByRole("alertdialog")).toContainText("登录超时，请重新登录");
    await button(page, "确定").tap();
    await expect(page).toHaveURL(addressOf(next));
  });

async function ask(page: Page) {
  await button(page, "输入文字").tap();
  await page.getByLabel("您的问题").fill("罚款多少");
  await button(page, "发送").tap();
}

async function release(page: Page) {
  await button(page, "解绑").tap();
  await button(page, "确定").tap();
}
