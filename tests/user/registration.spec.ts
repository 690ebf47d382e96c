import type { Page } from "@playwright/test";
import { addressOf, expect, submitLogin, swipe, test } from "../app";
import { codeFor, logIn, nextCall } from "../server";

const phoneNo = "13912345678";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
const field = (page: Page, name: string) => page.getByRole("textbox", { name });
const alert = (page: Page) => page.getByRole("alertdialog");

/** Has the next call of a method find no server. */
const loseCall = (page: Page, method: string) => nextCall(page, { method, reply: { status: 502, text: "" } });

test("a new resident comes to the home page in four steps", async ({ page, clock }) => {
  await page.goto("/");
  await button(page, "注册").tap();
  await field(page, "手机号码").fill(phoneNo);
  await button(page, "获取验证码").tap();
  await clock.runFor(3000);
  await expect.poll(() => codeFor(page, phoneNo)).toMatch(/^\d{4}$/);

  await button(page, /用户服务协议/).tap();
  await expect(page.getByText("十二、")).toBeAttached();
  await button(page, "返回").tap();
  await expect(field(page, "手机号码")).toHaveValue(phoneNo);
  await field(page, "验证码").fill(await codeFor(page, phoneNo));
  await button(page, "下一步").tap();

  await field(page, "登录密码").fill("123456");
  await button(page, "下一步").tap();

  await expect(field(page, "车牌号码")).toBeVisible();
  await page.keyboard.press("Escape");
  await field(page, "车牌号码").fill("8z123");
  await field(page, "车辆识别代码").fill("012345");
  await button(page, "下一步").tap();

  await field(page, "驾驶证号").fill("900101199901010018");
  await field(page, "档案编号").fill("900100111111");
  await button(page, "完成").tap();
  await expect(alert(page)).toContainText("登记驾驶证成功！");
  await button(page, "确定").tap();
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("a lost connection in any step is told once, and the next tap goes on from there", async ({ page, clock }) => {
  const tapInVain = async (name: string, method: string) => {
    await loseCall(page, method);
    await button(page, name).tap();
    await clock.runFor(3000);
    await expect(alert(page)).toContainText("你的网络好像有点问题,请重试!");
    await button(page, "确定").tap();
    await expect(alert(page)).toBeHidden();
  };
  await page.goto(addressOf("SetupUserRegisterView"));
  await field(page, "手机号码").fill(phoneNo);
  await tapInVain("获取验证码", "getVerificationCode");
  await button(page, "获取验证码").tap();
  await clock.runFor(3000);
  await expect.poll(() => codeFor(page, phoneNo)).toMatch(/^\d{4}$/);
  await field(page, "验证码").fill(await codeFor(page, phoneNo));
  await tapInVain("下一步", "checkCode");
  await button(page, "下一步").tap();

  await field(page, "登录密码").fill("123456");
  await tapInVain("下一步", "register");
  // From here on the account exists, and its password may still change. Who steps back has proved his number already
  await tapInVain("下一步", "login");
  await page.goBack();
  await button(page, "下一步").tap();
  await clock.runFor(1000);
  await field(page, "登录密码").fill("654321");
  await button(page, "下一步").tap();

  await field(page, "车牌号码").fill("8Z123");
  await field(page, "车辆识别代码").fill("012345");
  await tapInVain("下一步", "modifyUserCity");
  await tapInVain("下一步", "addUserVeh");
  await button(page, "下一步").tap();

  await field(page, "驾驶证号").fill("900101199901010018");
  await field(page, "档案编号").fill("900100111111");
  await tapInVain("完成", "queryJsz");
  await tapInVain("完成", "modifyJSZAndDABM");
  await button(page, "完成").tap();
  await expect(alert(page)).toContainText("登记驾驶证成功！");
});

for (const method of ["register", "login"])
  test(`an account whose ${method} was never confirmed leads to the login`, async ({ page, clock }) => {
    await page.goto(addressOf("SetupUserRegisterView"));
    await field(page, "手机号码").fill(phoneNo);
    await button(page, "获取验证码").tap();
    await clock.runFor(3000);
    await expect.poll(() => codeFor(page, phoneNo)).toMatch(/^\d{4}$/);
    await field(page, "验证码").fill(await codeFor(page, phoneNo));
    await button(page, "下一步").tap();
    await field(page, "登录密码").fill("123456");
    await nextCall(page, { method, lost: true });
    await button(page, "下一步").tap();
    await expect(alert(page)).toContainText("你的网络好像有点问题,请重试!");
    await button(page, "确定").tap();
    await field(page, "登录密码").fill("654321");
    await button(page, "下一步").tap();
    await expect(alert(page)).toContainText("手机号码已经注册了，请登录");
    await button(page, "确定").tap();
    await expect(page).toHaveURL(addressOf("SetupLoginView"));
  });

test("who has an account already is led to the login, and from there home", async ({ page, clock }) => {
  await page.goto("/");
  await button(page, "注册").tap();
  await field(page, "手机号码").fill("13800010086");
  await button(page, "获取验证码").tap();
  await clock.runFor(3000);
  await expect(alert(page)).toContainText("手机号码已经注册了，请登录");
  await button(page, "确定").tap();
  await submitLogin(page, "13800010086");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("a wrong code is refused in the server's words and stays, until another one is asked for", async ({
  page,
  clock,
}) => {
  await page.goto(addressOf("SetupUserRegisterView"));
  await field(page, "手机号码").fill(phoneNo);
  await field(page, "验证码").fill("0000");
  await button(page, "下一步").tap();
  await expect(alert(page)).toContainText("验证码输入错误，请重新输入!");
  await button(page, "确定").tap();
  await expect(field(page, "手机号码")).toHaveValue(phoneNo);
  await expect(field(page, "验证码")).toHaveValue("0000");
  await button(page, "获取验证码").tap();
  await expect(button(page, "下一步")).toBeDisabled();
  await clock.runFor(3000);
  await expect.poll(() => codeFor(page, phoneNo)).toMatch(/^\d{4}$/);
  await page.keyboard.type(await codeFor(page, phoneNo));
  await button(page, "下一步").tap();
  await expect(field(page, "登录密码")).toBeVisible();
});

test("who gets no code can complain, and try another number", async ({ page, clock }) => {
  await page.goto(addressOf("SetupUserRegisterView"));
  await field(page, "手机号码").fill("13800010009");
  await button(page, "获取验证码").tap();
  await clock.runFor(3000);
  await expect(alert(page)).toContainText("SMS-05");
  await button(page, "确定").tap();
  await clock.runFor(1000);
  await button(page, "我要反馈").tap();
  await clock.runFor(3000);
  await expect(alert(page)).toContainText("谢谢您的反馈！");
  await button(page, "确定").tap();
  await field(page, "手机号码").fill(phoneNo);
  await button(page, "获取验证码").tap();
  await clock.runFor(4000);
  await expect.poll(() => codeFor(page, phoneNo)).toMatch(/^\d{4}$/);
  await expect(button(page, /^\d+$/)).toBeVisible();
  await expect(button(page, "我要反馈")).toBeHidden();
});

test("a user with vehicles but none current chooses one and skips the licence", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  await submitLogin(page, "13800010003");
  await page.getByRole("radio", { name: "特A3M914" }).tap();
  await page.getByRole("radio", { name: "特A6T208" }).tap();
  await button(page, "提交").tap();
  await expect(field(page, "驾驶证号")).toBeVisible();
  await button(page, "跳过").tap();
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  await expect(page.getByText("特A6T208")).toBeVisible();
});

test("a plate's letter is one that its province has, also after a swipe back", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  await submitLogin(page, "13800010002");
  await button(page, "车辆归属地 特A").tap();
  await button(page, "D").tap();
  await button(page, "临").tap();
  await swipe(page, [150, 400], [300, 400]);
  await expect(button(page, "车辆归属地 临A")).toBeVisible();
});

test("a plate's prefix counts for the form that asked, which still has what was typed", async ({ page }) => {
  await logIn(page, "13800010002");
  await page.goto(addressOf("SetupRegisterCarView"));
  await field(page, "车牌号码").fill("8z123");
  await field(page, "车辆识别代码").fill("012345");
  await button(page, "车辆归属地 特A").tap();
  await button(page, "临").tap();
  await button(page, "返回").tap();
  await expect(button(page, "车辆归属地 临A")).toBeVisible();
  await expect(field(page, "车牌号码")).toHaveValue("8Z123");
  await expect(field(page, "车辆识别代码")).toHaveValue("012345");

  // A look at the choice changes nothing, also when it doesn't come
  await button(page, "车辆归属地 临A").tap();
  await expect(button(page, "临")).toHaveAttribute("aria-pressed", "true");
  await button(page, "返回").tap();
  await loseCall(page, "getCarBelong");
  await button(page, "车辆归属地 临A").tap();
  await expect(button(page, "重试")).toBeVisible();
  await button(page, "返回").tap();
  await expect(button(page, "车辆归属地 临A")).toBeVisible();

  await page.evaluate((address) => location.assign(address), addressOf("SetupRegisterJszView"));
  await expect(field(page, "驾驶证号")).toBeVisible();
  await page.evaluate((address) => location.assign(address), addressOf("SetupRegisterCarView"));
  await expect(button(page, "车辆归属地 特A")).toBeVisible();
  await expect(field(page, "车牌号码")).toHaveValue("");
});
