import type { Clock, Page } from "@playwright/test";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { addressOf, expect, pressBack, submitLogin, swipe, tapTwice, test } from "../app";
import { openSample } from "../openSample";
import { callServer, captchaFor, changePhoneNo, codeFor, confirmPayments, logIn, nextCall } from "../server";

const phoneNo = "13800010086";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });
const field = (page: Page, name: string) => page.getByRole("textbox", { name });
const alert = (page: Page) => page.getByRole("alertdialog");

async function expectAlert(page: Page, text: string) {
  await expect(alert(page)).toContainText(text);
  await button(page, "确定").tap();
  await expect(alert(page).getByText(text)).toBeHidden();
}

async function fillCode(page: Page, clock: Clock, phoneNo: string) {
  await button(page, "获取验证码").tap();
  await clock.runFor(3000);
  await expect.poll(() => codeFor(page, phoneNo)).toMatch(/^\d{4}$/);
  await field(page, "验证码").fill(await codeFor(page, phoneNo));
}

/** The server does what a button asks for, and the user reads that nobody knows. */
async function loseAnswer(page: Page, method: string, name: string) {
  await nextCall(page, { method, lost: true });
  await button(page, name).tap();
  await expectAlert(page, "你的网络好像有点问题,请重试!");
}

test("a nickname is changed, emptied in vain, and kept where the server fails", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await button(page, /^昵称/).tap();
  await expect(field(page, "昵称")).toHaveValue("林小路");
  await button(page, "清空").tap();
  await button(page, "保存").tap();
  await expect(page.getByText("昵称不能为空！")).toBeVisible();

  // The last place is half an emoji's
  await field(page, "昵称").evaluate((input: HTMLInputElement) => {
    input.value = "林小路林小路😀";
    input.dispatchEvent(new Event("change"));
  });
  await expect(field(page, "昵称")).toHaveValue("林小路林小路");
  await field(page, "昵称").fill(" 小路");
  await nextCall(page, { method: "modifyUserName", reply: { status: 500, text: "" } });
  await button(page, "保存").tap();
  await expect(page.getByText("修改昵称失败,请重试")).toBeVisible();
  await tapTwice(page, button(page, "保存"));
  await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
  await expect(button(page, /^昵称/)).toContainText("小路");
  await page.reload();
  await expect(button(page, /^昵称/)).toContainText("小路");
});

test("who goes back before his nickname is changed finds the new one in the settings", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await button(page, /^昵称/).tap();
  await field(page, "昵称").fill("小路");
  await nextCall(page, { method: "modifyUserName", delay: 1 });
  await button(page, "保存").tap();
  await page.goBack();
  await expect(button(page, /^昵称/)).toContainText("林小路");
  await expect(button(page, /^昵称/)).toHaveText("昵称小路");
});

for (const [source, again, use] of [
  ["拍照", "重拍", "使用照片"],
  ["从手机相册中选择", "取消", "选取"],
] as const)
  test(`a picture is cut out of a photo: ${source}`, async ({ page }) => {
    await logIn(page);
    await openSample(page, "SetupUserSettingView");
    await button(page, "头像").tap();
    await button(page, source).tap();
    const photo = page.getByAltText("查看照片");
    await expect(photo).toBeVisible();
    const first = await photo.getAttribute("src");
    await button(page, again).tap();
    await expect(photo).not.toHaveAttribute("src", String(first));
    await expect(photo).toBeVisible();
    await expect(page.getByRole("status")).toBeHidden();

    const { x = 0 } = (await photo.boundingBox()) ?? {};
    await swipe(page, [200, 300], [300, 300]);
    await expect.poll(async () => (await photo.boundingBox())?.x).toBeGreaterThan(x + 50);
    await page.waitForTimeout(300); // the browser takes a tap at once after a swipe for its end

    await nextCall(page, { method: "modifyUserPic", reply: { status: 500, text: "" } });
    await button(page, use).tap();
    await expect(page.getByText("修改头像失败,请重试")).toBeVisible();
    await button(page, use).tap();
    await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
    const portrait = button(page, "头像").locator("img");
    await expect(portrait).toHaveAttribute("src", /^data:/);
    expect(await portrait.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(160);
    // Done once, the photo is gone
    await page.goBack();
    await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
  });

test("a new password has to be typed right, and ends the login", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await button(page, "修改密码").tap();
  const steps = [
    ["", "", "", "旧密码不可为空!"],
    ["123456", "12345", "", "确认密码不可为空!"],
    ["123456", "12345", "12345", "请输入至少六位密码!"],
    ["123456", "654321", "654320", "新密码与确认密码必须相同!"],
    ["123456", "123456", "123456", "新密码不可与旧密码相同!"],
    ["111111", "654321", "654321", "旧密码输入有误，请重新输入!"],
  ] as const;
  for (const [old, wanted, repeated, message] of steps) {
    await field(page, "原始密码").fill(old);
    await field(page, "新密码").fill(wanted);
    await field(page, "确认密码").fill(repeated);
    await button(page, "保存").tap();
    await expectAlert(page, message);
  }
  await expect(field(page, "原始密码")).toBeFocused();
  await field(page, "原始密码").fill("123456");
  await loseAnswer(page, "modifyPw", "保存");
  await button(page, "保存").tap();
  await expect(page.getByText("密码修改完成！")).toBeVisible();
  await button(page, "登录").tap();
  await submitLogin(page, phoneNo, "654321");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("who has left the screen before his password is changed reads it where he is", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await button(page, "修改密码").tap();
  await field(page, "原始密码").fill("123456");
  for (const name of ["新密码", "确认密码"]) await field(page, name).fill("654321");
  await nextCall(page, { method: "modifyPw", delay: 3 });
  await button(page, "保存").tap();
  // The back key opens no way to a second one, of which he would believe that it holds
  await pressBack(page);
  await expect(page.locator("main")).toHaveJSProperty("inert", true);
  await page.goBack();
  await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
  await expect(page.getByText("密码修改完成！")).toBeVisible();
});

test("who has got a new number on another phone changes his password here, and logs in with that number", async ({
  page,
}) => {
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await changePhoneNo(page, phoneNo, "13900000009");
  await button(page, "修改密码").tap();
  await field(page, "原始密码").fill("123456");
  for (const name of ["新密码", "确认密码"]) await field(page, name).fill("654321");
  await button(page, "保存").tap();
  await expect(page.getByText("密码修改完成！")).toBeVisible();
  await button(page, "登录").tap();
  await expect(field(page, "手机号码")).toHaveValue("13900000009");
});

test("who has got a new number on another phone and asks for one here, too, is refused and sees it", async ({
  page,
  clock,
}) => {
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await changePhoneNo(page, phoneNo, "13900000009");
  await button(page, "更换号码").tap();
  await button(page, "获取验证码").tap();
  await clock.runFor(3000);
  await expectAlert(page, "号码更换已经超过次数限制");
  await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
  await expect(page.getByText("13900000009")).toBeVisible();
});

test("who has missed that his password is reset and types another one is told, and comes in with the first", async ({
  page,
  clock,
}) => {
  await page.goto(addressOf("SetupRetrievePasswordView"));
  await field(page, "手机号码").fill(phoneNo);
  await fillCode(page, clock, phoneNo);
  await button(page, "下一步").tap();
  await field(page, "新密码").fill("654321");
  await loseAnswer(page, "resetpw", "重置密码");
  await field(page, "新密码").fill("765432");
  await button(page, "重置密码").tap();
  await expect(alert(page)).toContainText("您的密码可能已经修改");
  await button(page, "登录").tap();
  await submitLogin(page, phoneNo, "654321");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("who has forgotten his password gets a new one with a code", async ({ page, clock }) => {
  await page.goto(addressOf("SetupLoginView"));
  await button(page, "忘记密码").tap();
  await expect(page).toHaveURL(addressOf("SetupRetrievePasswordView"));
  await field(page, "手机号码").fill(phoneNo);
  await fillCode(page, clock, phoneNo);
  const code = await field(page, "验证码").inputValue();
  await field(page, "验证码").fill(code === "0000" ? "1111" : "0000");
  await button(page, "下一步").tap();
  await expectAlert(page, "验证码输入有误");
  await field(page, "验证码").fill(code);
  await nextCall(page, { method: "checkCode", reply: { status: 500, text: "" } });
  await button(page, "下一步").tap();
  await expectAlert(page, "你的网络好像有点问题");
  await button(page, "下一步").tap();
  await field(page, "新密码").fill("654321");
  await nextCall(page, { method: "resetpw", delay: 1 });
  await button(page, "重置密码").tap();
  await page.goBack(); // it is changed all the same, and he has to know
  await expect(page).toHaveURL(addressOf("SetupRetrievePasswordView"));
  await expect(page.getByText("密码修改完成！")).toBeVisible();
  await page.getByRole("heading", { name: "忘记密码" }).waitFor();
  await button(page, "登录").tap();
  await submitLogin(page, phoneNo, "654321");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("who has mistyped his password too often gets in at once with a new one", async ({ page, clock }) => {
  await page.goto(addressOf("SetupLoginView"));
  await submitLogin(page, phoneNo);
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  await callServer(page, UserRemoteService, "unLogin");
  for (let time = 0; time < 15; time++)
    await callServer(page, UserRemoteService, "login", phoneNo, `${time}`, null).catch(() => {});
  await page.goto(addressOf("SetupLoginView"));
  await page.reload();
  await submitLogin(page, phoneNo);
  await expectAlert(page, "密码输错次数过多，请60分钟后再试！");

  await button(page, "忘记密码").tap();
  await field(page, "手机号码").fill(phoneNo);
  await fillCode(page, clock, phoneNo);
  await button(page, "下一步").tap();
  await field(page, "新密码").fill("654321");
  await button(page, "重置密码").tap();
  await expect(page.getByText("密码修改完成！")).toBeVisible();
  await button(page, "登录").tap();
  await submitLogin(page, phoneNo, "654321");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("an account moves to a new number, once the old and the new one are proved", async ({ page, clock }) => {
  const newPhoneNo = "13900000009";
  await logIn(page);
  await openSample(page, "SetupUserSettingView");
  await button(page, "更换号码").tap();
  await fillCode(page, clock, phoneNo);
  await button(page, "下一步").tap();
  await field(page, "手机号码").fill(phoneNo);
  await field(page, "验证码").fill("1");
  await button(page, "提交").tap();
  await expectAlert(page, "输入的新号码与旧号码一样，请重新输入！");

  await field(page, "手机号码").fill("13800010003");
  await button(page, "获取验证码").tap();
  await clock.runFor(3000);
  await expectAlert(page, "新手机号码已经注册，无法更换！");

  await field(page, "手机号码").fill(newPhoneNo);
  await nextCall(page, { method: "modifyPhoneNo", refusal: { code: "L-W12" } });
  await field(page, "验证码").fill("1234");
  await button(page, "提交").tap();
  await expectAlert(page, "系统繁忙，请稍后再试！");
  // Asleep the phone fires its timers once
  await clock.fastForward(60_000);
  await fillCode(page, clock, newPhoneNo);
  await loseAnswer(page, "modifyPhoneNo", "提交");
  await button(page, "提交").tap();
  await expect(page.getByText("更换成功，最新账户信息如下")).toBeVisible();
  await expect(page.getByText(newPhoneNo)).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
  await expect(page.getByText(newPhoneNo)).toBeVisible();

  await button(page, "更换号码").tap();
  await button(page, "获取验证码").tap();
  await clock.runFor(3000);
  await expectAlert(page, "号码更换已经超过次数限制");
  await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
});

test("an account is closed with its password, also when the logout fails", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupCancelAccountView");
  const cancel = async () => {
    await button(page, "注销").tap();
    await expectAlert(page, "确认要注销吗？");
  };
  await button(page, "注销").tap();
  await expectAlert(page, "请填写密码");
  await field(page, "账户密码").fill("1");
  await cancel();
  await expectAlert(page, "密码错误，请重试。");
  await field(page, "账户密码").fill("123456");
  await cancel();
  await expectAlert(page, "您有未处理完的交易业务，无法注销！");
  await confirmPayments(page);
  await nextCall(page, { method: "unLogin", reply: { status: 500, text: "" } });
  await cancel();
  await expectAlert(page, "账户注销成功！");
  await expect(page).toHaveURL(addressOf("SetupPreLoginView"));
  await button(page, "登录").tap();
  await expect(field(page, "手机号码")).toHaveValue("");
});

test("whoever registers the number of a closed account finds nothing of its former owner, on the same phone either", async ({
  page,
  clock,
}) => {
  await page.goto(addressOf("SetupLoginView"));
  await submitLogin(page, phoneNo);
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  // As the next one is called, too
  await openSample(page, "SetupModifyUserNameView");
  await field(page, "昵称").fill("用户0086");
  await button(page, "保存").tap();
  await expect(page).toHaveURL(addressOf("SetupUserSettingView"));
  await openSample(page, "SetupInputJszView");
  await field(page, "驾驶证号").fill("900101198805200124");
  await field(page, "档案编号").fill("900100123456");
  await field(page, "验证码").fill(await captchaFor(page));
  await button(page, "进行查询").tap();
  await expect(page).toHaveURL(addressOf("SetupJszView"));
  await openSample(page, "SetupBaspMainView");
  await expect(page.getByRole("group", { name: "08:05:12" })).toBeVisible();

  await confirmPayments(page);
  await openSample(page, "SetupCancelAccountView");
  await field(page, "账户密码").fill("123456");
  await button(page, "注销").tap();
  await expectAlert(page, "确认要注销吗？");
  await expectAlert(page, "账户注销成功！");
  await button(page, "注册").tap();
  await field(page, "手机号码").fill(phoneNo);
  await fillCode(page, clock, phoneNo);
  await button(page, "下一步").tap();
  await field(page, "登录密码").fill("654321");
  await button(page, "下一步").tap();
  await expect(page).toHaveURL(addressOf("SetupRegisterCarView"));

  await openSample(page, "SetupInputJszView");
  await expect(field(page, "驾驶证号")).toHaveValue("");
  await openSample(page, "SetupBaspMainView");
  await expect(page.getByText("您未使用Miravin后视镜上传行车记录视频")).toBeVisible();
  await openSample(page, "OrderListView");
  await expect(page.getByText("您尚未购买Miravin后视镜")).toBeVisible();
});
