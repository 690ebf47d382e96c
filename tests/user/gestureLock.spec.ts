import type { Page } from "@playwright/test";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { addressOf, expect, pause, submitLogin, swipe, takePictures, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { callServer, changePhoneNo, codeFor, confirmPayments, logIn, nextCall, seeViolation } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const question = (page: Page) => page.getByRole("alertdialog");
const plate = (page: Page) => page.getByText("特A8K356", { exact: true });

/** Joins dots, which are numbered from 0 in rows of three. */
async function draw(page: Page, dots: string) {
  const pad = page.getByRole("img", { name: "手势密码" });
  await expect(pad).toBeVisible();
  await untilOpen(page);
  await expect(pad.locator("[class*=Selected], [class*=Wrong]")).toHaveCount(0);
  const { x = 0, y = 0 } = (await pad.boundingBox()) ?? {};
  const spots = [...dots].map((dot): [number, number] => [
    x + 31 + 99 * (Number(dot) % 3),
    y + 31 + 99 * Math.floor(Number(dot) / 3),
  ]);
  await swipe(page, ...(spots as [[number, number]]));
}

/** Sets a pattern as the user does, and ends at home. */
async function setPattern(page: Page, dots: string) {
  await openSample(page, "SetupModifyGesturePasswordView");
  await drawTwice(page, dots);
}

async function drawTwice(page: Page, dots: string) {
  await expect(page.getByText("绘制解锁方案")).toBeVisible();
  await draw(page, dots);
  await expect(page.getByText("请再次绘制图案进行确认")).toBeVisible();
  await draw(page, dots);
  const stored = () => page.evaluate(() => localStorage['GesturePasswordList.{"gesturePasswordList":[]}']);
  const before = await stored();
  await button(page, "确定").tap();
  await expect(plate(page)).toBeVisible();
  await expect.poll(stored).not.toBe(before);
}

test.beforeEach(({ page }) => logIn(page));

test("a user locks the app behind his password, is asked at the next start, and turns the lock off again", async ({
  page,
}) => {
  const checkPassword = async () => {
    await openSample(page, "SetupCheckLoginView");
    await page.getByLabel("登录密码").fill("123456");
    await button(page, "验证").tap();
  };
  await checkPassword();
  await draw(page, "012");
  await expect(page.getByText("应至少连接4个点，请重试")).toBeVisible();
  await draw(page, "0258");
  await expect(page.getByText("请再次绘制图案进行确认")).toBeVisible();
  await takePictures(page, "pattern");
  await draw(page, "0257");
  await expect(page.getByText("与上一次绘制不一致，请重新绘制")).toBeVisible();
  await expect(button(page, "确定")).toBeDisabled();
  await draw(page, "0258");
  await expect(page.getByText("新的解锁图案")).toBeVisible();
  await button(page, "确定").tap();
  await expect(page).toHaveURL(addressOf("SetupUserSettingView"));

  await page.reload();
  await draw(page, "0258");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  await checkPassword();
  await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
  await untilOpen(page);
  await page.goto("/");
  await expect(plate(page)).toBeVisible();
});

test("a slow phone, too, asks for the pattern at each start", async ({ page }) => {
  await setPattern(page, "0258");
  await page.addInitScript(() => {
    const { subtle } = crypto;
    const generateKey = subtle.generateKey.bind(subtle) as (...args: unknown[]) => Promise<CryptoKey>;
    const generateLate = async (...args: unknown[]) => {
      await new Promise((resolve) => setTimeout(resolve, 2000));
      return generateKey(...args);
    };
    Object.assign(subtle, { generateKey: generateLate });
  });
  await page.reload();
  await draw(page, "0258");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  await page.reload();
  await draw(page, "0258");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("who leaves before his password is checked keeps the lock", async ({ page }) => {
  await setPattern(page, "0258");
  await openSample(page, "SetupCheckLoginView");
  await page.getByLabel("登录密码").fill("123456");
  await nextCall(page, { method: "login", delay: 1 });
  const call = page.waitForRequest("**/remote/user");
  await button(page, "验证").tap();
  await page.goBack();
  await (await call).response();
  await expect(plate(page)).toBeVisible();
  await pause(page, 11);
  await expect(page.getByRole("heading", { name: "用户登录" })).toBeVisible();
  await draw(page, "0258");
  await expect(plate(page)).toBeVisible();
});

test("neither an address nor a reload nor the browser's back passes the lock at the start", async ({ page }) => {
  await setPattern(page, "0124");
  await page.goto(addressOf("SetupJszView"));
  await page.reload();
  const lock = page.getByRole("heading", { name: "用户登录" });
  await expect(lock).toBeVisible();
  await expect(page).toHaveURL("/");
  await page.evaluate(() => {
    location.hash = "UserPlace:SetupUserSettingView";
  });
  await expect(page).toHaveURL("/");
  await page.keyboard.press("ContextMenu");
  await expect(page.getByText("清空缓存")).toBeHidden();
  await page.goBack();
  await expect(lock).toBeVisible();
  await takePictures(page, "lock");

  await draw(page, "0125");
  await expect(page.getByText("密码错误，还可以输入4次。")).toBeVisible();
  // On a phone that was turned the dots lie elsewhere
  await page.setViewportSize({ width: 780, height: 390 });
  await draw(page, "0124");
  await expect(plate(page)).toBeVisible();
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  // The lock is no step back
  await page.goBack();
  await expect(lock).toBeHidden();
});

test("after a pause the lock covers the page and all that happens there", async ({ page }) => {
  await setPattern(page, "0124");
  await pause(page, 9);
  await expect(plate(page)).toBeVisible();
  await pause(page, 11);
  await expect(page.getByText("13800010086")).toBeVisible();
  await expect(plate(page)).toBeHidden();
  await takePictures(page, "cover");
  await page.keyboard.press("ContextMenu");
  for (let i = 0; i < 6; i++) {
    await page.keyboard.press("Tab");
    expect(await page.evaluate(() => document.activeElement?.closest("main"))).toBeNull();
  }
  await page.goBack();
  await expect(page.getByText("13800010086")).toBeVisible();
  await page.goForward();
  await page.keyboard.press("Escape");
  await expect(question(page)).toContainText("是否安全退出应用?");
  await button(page, "取消").tap();
  await draw(page, "0124");
  await expect(plate(page)).toBeVisible();
  await pause(page, 11);
  await expect(plate(page)).toBeHidden();
});

test("a logout that is answered only under the lock leaves no pattern to be drawn", async ({ page }) => {
  await setPattern(page, "0124");
  await openSample(page, "SetupUserSettingView");
  await nextCall(page, { method: "unLogin", delay: 2 });
  const answer = page.waitForResponse("**/remote/user");
  await button(page, "退出登录").tap();
  await pause(page, 11);
  await answer;
  await expect(page).toHaveURL(addressOf("SetupPreLoginView"));
  await draw(page, "0124");
  await expect(button(page, "注册")).toBeVisible();
});

test("a driver who comes back to the road map finds his road, not the lock", async ({ page }) => {
  await setPattern(page, "0258");
  const lock = page.getByRole("heading", { name: "用户登录" });
  await openSample(page, "SetupRoadSpeedView");
  await pause(page, 11);
  await expect(page.getByRole("region", { name: "地图" })).toBeVisible();
  await expect(lock).toBeHidden();
  await openSample(page, "SetupJszView");
  await pause(page, 11);
  await expect(lock).toBeVisible();
});

test("behind the lock the home page learns what has happened meanwhile", async ({ page, clock }) => {
  await setPattern(page, "0124");
  await openSample(page, "SetupHomeView");
  const fines = page.locator(".home_HomeSecondComponent_fp");
  await expect(fines).toContainText(/3\s*笔/);
  await page.evaluate(() => standIn?.leave());
  await seeViolation(page, "特A8K356");
  await clock.fastForward("16:00");
  await page.evaluate(() => standIn?.comeBack());
  await draw(page, "0124");
  await expect(fines).toContainText(/4\s*笔/);
});

test("who drew the right pattern without an answer is asked again after a pause, also from the login", async ({
  page,
}) => {
  await setPattern(page, "0124");
  await page.reload();
  await nextCall(page, { method: "current", reply: { status: 500, text: "" } });
  await draw(page, "0124");
  await button(page, "登录").tap();
  await page.goBack();
  await expect(button(page, "注册")).toBeVisible();
  await pause(page, 180);
  await expect(page.getByRole("heading", { name: "用户登录" })).toBeVisible();
  await expect(plate(page)).toBeHidden();
  await draw(page, "0124");
  await expect(plate(page)).toBeVisible();
});

for (const [proof, method, give] of [
  ["pattern", "current", (page: Page) => draw(page, "0124")],
  ["password", "login", logInAnew],
] as const)
  test(`whoever takes up the phone hours after a right ${proof} finds the lock, however late the answer`, async ({
    page,
  }) => {
    await setPattern(page, "0124");
    await page.reload();
    await nextCall(page, { method, delay: 2 });
    await give(page);
    await pause(page, 180);
    await expect(page.getByText(/(登录|校验)中\.\.\./)).toBeHidden();
    await expect(plate(page)).toBeHidden();
    await draw(page, "0124");
    await expect(plate(page)).toBeVisible();
  });

async function logInAnew(page: Page, phoneNo = "13800010086") {
  await button(page, "用其他用户登录").tap();
  await submitLogin(page, phoneNo);
}

test("the way to the server alone doesn't open the lock, whoever was looked for at the start", async ({ page }) => {
  await setPattern(page, "0124");
  await page.reload();
  await nextCall(page, { method: "current", reply: { status: 500, text: "" } });
  await draw(page, "0124");
  await button(page, "登录").tap();
  await page.getByLabel("登录密码").fill("123456");
  await button(page, "登录").tap();
  await expect(plate(page)).toBeVisible();
  await pause(page, 11);
  await nextCall(page, { method: "unLogin", reply: { status: 500, text: "" } });
  await button(page, "用其他用户登录").tap();
  await button(page, "确定").tap();
  await page.context().setOffline(true);
  await page.context().setOffline(false);
  await expect(page.getByText("您的网络恢复正常!")).toBeVisible();
  await page.waitForTimeout(1500);
  await expect(page).toHaveURL(addressOf("SetupLoginView"));
});

test("who draws the pattern offline sees no broken pictures, and comes home with the network", async ({ page }) => {
  await setPattern(page, "0124");
  const nextScreen = page.waitForResponse(/SetupPreLoginView.*js$/);
  await page.reload();
  await (await nextScreen).finished();
  await page.context().setOffline(true);
  await draw(page, "0124");
  await expect(button(page, "注册")).toBeVisible();
  // It is there, or its place stays empty when the network went too soon
  const isBroken = (image: HTMLImageElement) => !image.naturalWidth && getComputedStyle(image).visibility !== "hidden";
  await expect.poll(() => page.locator("h1 img").evaluate(isBroken)).toBe(false);
  await page.context().setOffline(false);
  await expect(plate(page)).toBeVisible();
});

test("a message of the page that the lock covers waits for the user", async ({ page }) => {
  await setPattern(page, "0124");
  await openSample(page, "SetupUserSettingView");
  await nextCall(page, { method: "unLogin", delay: 1, reply: { status: 500, text: "" } });
  const answer = page.waitForResponse("**/remote/user");
  await button(page, "退出登录").tap();
  await pause(page, 11);
  await answer;
  await draw(page, "0125");
  await expect(page.getByText("还可以输入4次")).toBeVisible();
  await expect(question(page)).toBeHidden();
  await draw(page, "0124");
  await expect(question(page)).toContainText("你的网络好像有点问题");
});

test("the fifth wrong pattern leads to the login, and the lock is still on after it", async ({ page }) => {
  await setPattern(page, "0124");
  await pause(page, 11);
  for (const left of [4, 3, 2, 1]) {
    await draw(page, "0125");
    await expect(page.getByText(`还可以输入${left}次`)).toBeVisible();
  }
  await nextCall(page, { method: "unLogin", reply: { status: 500, text: "" } });
  await draw(page, "0125");
  await expect(question(page)).toContainText("你的网络好像有点问题");
  await button(page, "确定").tap();
  await page.getByLabel("登录密码").fill("123456");
  await button(page, "登录").tap();
  await expect(plate(page)).toBeVisible();
  await pause(page, 11);
  await expect(plate(page)).toBeHidden();
});

for (const place of ["the start", "a pause"])
  test(`who forgot his pattern at ${place} sets a new one with his password`, async ({ page }) => {
    await setPattern(page, "0124");
    if (place === "a pause") await pause(page, 11);
    else await page.reload();
    await button(page, "忘记手势密码").tap();
    await button(page, "确定").tap();
    await page.getByLabel("登录密码").fill("123456");
    await button(page, "验证").tap();
    await drawTwice(page, "0367");
    await page.reload();
    await draw(page, "0367");
    await expect(plate(page)).toBeVisible();
  });

test("another user comes in by his own login, and finds no lock", async ({ page }) => {
  await setPattern(page, "0124");
  await page.reload();
  await logInAnew(page, "13800010001");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  await page.reload();
  await expect(page.getByRole("heading", { name: "用户登录" })).toBeHidden();
});

for (const [who, phoneNo, leave] of [
  ["after another one's session has ended", "13900000009", endSession],
  ["again after he has closed his own", "13800010086", closeAccount],
] as const)
  test(`who opens an account ${who} finds no lock`, async ({ page }) => {
    await setPattern(page, "0124");
    await leave(page);
    await button(page, "注册").tap();
    await page.getByLabel("手机号码").fill(phoneNo);
    await button(page, "获取验证码").tap();
    await expect.poll(() => codeFor(page, phoneNo)).toMatch(/^\d{4}$/);
    await page.getByLabel("验证码").fill(await codeFor(page, phoneNo));
    await button(page, "下一步").tap();
    await page.getByLabel("登录密码").fill("123456");
    await page.keyboard.press("Enter");
    await expect(page.getByLabel("车牌号码")).toBeVisible();
    await pause(page, 11);
    await expect(page.getByRole("heading", { name: "登记车辆" })).toBeVisible();
    // Nor does the next start look for the former user
    await page.goto("/");
    await expect(button(page, "注册")).toBeVisible();
  });

/** The server has forgotten the login. */
async function endSession(page: Page) {
  await callServer(page, UserRemoteService, "unLogin");
  await openSample(page, "SetupMybusinessView");
}

async function closeAccount(page: Page) {
  await confirmPayments(page);
  await openSample(page, "SetupCancelAccountView");
  await page.getByLabel("账户密码").fill("123456");
  await button(page, "注销").tap();
  await button(page, "确定").tap();
  await expect(question(page)).toContainText("账户注销成功！");
  await button(page, "确定").tap();
}

test("the lock knows its owner when another phone has given him a new number", async ({ page }) => {
  await setPattern(page, "0124");
  await changePhoneNo(page, "13800010086", "13900000009");
  for (const _ of ["by his former number", "by the new one"]) {
    await page.reload();
    await draw(page, "0124");
    await expect(plate(page)).toBeVisible();
  }
  await openSample(page, "SetupUserSettingView");
  await button(page, "退出登录").tap();
  await button(page, "登录").tap();
  await expect(page.getByLabel("手机号码")).toHaveValue("13900000009");
});

test("who logs in by the number that he got on another phone finds his lock on", async ({ page }) => {
  await setPattern(page, "0124");
  await changePhoneNo(page, "13800010086", "13900000009");
  await page.reload();
  await logInAnew(page, "13900000009");
  await expect(plate(page)).toBeVisible();
  await page.reload();
  await draw(page, "0124");
  await expect(plate(page)).toBeVisible();
});

test("the lock stays on when its owner gets a new phone number", async ({ page }) => {
  await setPattern(page, "0124");
  await openSample(page, "SetupUserModifyPhoneNoView");
  const proveNumber = async (phoneNo: string) => {
    await button(page, "获取验证码").tap();
    await expect.poll(() => codeFor(page, phoneNo)).toMatch(/^\d{4}$/);
    await page.getByLabel("验证码").fill(await codeFor(page, phoneNo));
  };
  await proveNumber("13800010086");
  await button(page, "下一步").tap();
  await page.getByLabel("手机号码").fill("13900000009");
  await proveNumber("13900000009");
  await button(page, "提交").tap();
  await expect(page.getByText("更换成功，最新账户信息如下")).toBeVisible();
  await page.reload();
  await draw(page, "0124");
  await expect(plate(page)).toBeVisible();
});
