import type { Page, Route } from "@playwright/test";
import type { Order } from "../../server/nextCall";
import { addressOf, expect, setPhone, submitLogin, test } from "../app";
import { openSample, untilQuiet } from "../openSample";
import { logIn, nextCall } from "../server";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
const field = (page: Page, name: string) => page.getByRole("textbox", { name });
const dialog = (page: Page) => page.getByRole("alertdialog");
const atHome = (page: Page) => page.getByText("特A8K356", { exact: true });

/** Keeps the answer to the next call of a service back, and answers how to let it come once the server has given it. */
const holdAnswer = (page: Page, endpoint: string) =>
  new Promise<() => Promise<void>>((hold) => {
    const onCall = async (route: Route) => {
      const response = await route.fetch();
      hold(async () => {
        await route.fulfill({ response });
        // Whatever it does, it has done by then
        await page.waitForTimeout(600);
      });
    };
    page.route(`**/remote/${endpoint}`, onCall, { times: 1 });
  });

/** Hands in a driving licence and goes home before the answer, which it answers how to let come. */
async function leaveTooEarly(page: Page, order: Order) {
  await logIn(page);
  await page.goto("/");
  await expect(atHome(page)).toBeVisible();
  await page.goto(addressOf("SetupRegisterJszView"));
  await field(page, "驾驶证号").fill("900101199901010012");
  await field(page, "档案编号").fill("900100111111");
  await nextCall(page, { method: "queryJsz", ...order });
  const answer = holdAnswer(page, "traff");
  await button(page, "提交").tap();
  const letCome = await answer;
  await page.evaluate(() => history.back());
  await expect(atHome(page)).toBeVisible();
  return letCome;
}

/** Opens a question through the phone's menu key. */
async function askToLeave(page: Page) {
  await page.keyboard.press("ContextMenu");
  await button(page, "退出应用").tap();
  await expect(dialog(page)).toContainText("是否安全退出应用?");
}

for (const [outcome, order] of [
  ["answer", {}],
  ["failure", { reply: { status: 502, text: "" } }],
] as const) {
  test(`a late ${outcome} leaves the next screen and its question alone`, async ({ page }) => {
    const letCome = await leaveTooEarly(page, order);
    await askToLeave(page);
    await untilQuiet(page);
    let calls = 0;
    page.on("request", (request) => {
      // Some seconds after its start the app asks for a newer version
      if (/\/remote\/(?!version)/.test(request.url())) calls++;
    });
    await letCome();
    await expect(dialog(page)).toContainText("是否安全退出应用?");
    expect(calls).toBe(0);
    await button(page, "取消").tap();
    await page.waitForTimeout(600);
    await expect(dialog(page)).toBeHidden();
  });
}

test("a question that would follow a late answer isn't asked on the next screen", async ({ page }) => {
  await logIn(page);
  await openSample(page, "OrderDetailAZView");
  await field(page, "安装网点编码").fill("1201");
  const answer = holdAnswer(page, "hljs");
  await button(page, "保存").tap();
  const letCome = await answer;
  await openSample(page, "SetupLawStateView");
  await letCome();
  // The map still has to name the address
  await page.waitForTimeout(2000);
  await expect(dialog(page)).toHaveCount(0);
});

test("a late answer that the login has expired leads out from everywhere", async ({ page }) => {
  const letCome = await leaveTooEarly(page, { refusal: { code: "M-01" } });
  await letCome();
  await expect(button(page, "注册")).toBeVisible();
});

test("a position that isn't found is no matter of the next screen", async ({ page, clock }) => {
  await logIn(page);
  await page.goto("/");
  await expect(atHome(page)).toBeVisible();
  await page.goto(addressOf("SetupTerminalMapView"));
  await setPhone(page, { positionAnswer: "time-out" });
  await button(page, "定位").tap();
  await page.evaluate(() => history.back());
  await expect(atHome(page)).toBeVisible();
  // The map's patience with the phone
  await clock.runFor(3500);
  await expect(page.getByText("定位超时")).toBeHidden();
});

test("what was asked for everywhere is told on the next screen, once its question is answered", async ({ page }) => {
  await page.goto(addressOf("SetupUserRegisterView"));
  await field(page, "手机号码").fill("13800010086");
  const answer = holdAnswer(page, "traff");
  await button(page, "获取验证码").tap();
  await button(page, /用户服务协议/).tap();
  await expect(page.getByText("十二、")).toBeAttached();
  await askToLeave(page);
  const letCome = await answer;
  await letCome();
  await expect(dialog(page)).toContainText("是否安全退出应用?");
  await button(page, "取消").tap();
  await expect(dialog(page)).toContainText("手机号码已经注册了，请登录");
  await button(page, "确定").tap();
  await expect(page).toHaveURL(addressOf("SetupLoginView"));
});

test("only the newest login counts", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  const answer = holdAnswer(page, "user");
  await submitLogin(page, "13800010005");
  const letCome = await answer;
  await page.evaluate(() => history.back());
  await button(page, "登录").tap();
  await submitLogin(page, "13800010086");
  await expect(atHome(page)).toBeVisible();
  await letCome();
  await expect(atHome(page)).toBeVisible();
  await expect(dialog(page)).toBeHidden();
});

test("a login whose answer is slow leads home from the page for guests", async ({ page }) => {
  await page.goto("/");
  await button(page, "登录").tap();
  const answer = holdAnswer(page, "user");
  await submitLogin(page, "13800010086");
  const letCome = await answer;
  await page.evaluate(() => history.back());
  await expect(button(page, "注册")).toBeVisible();
  await letCome();
  await expect(atHome(page)).toBeVisible();
});

for (const [view, method, comes] of [
  ["SetupQueryContributeView", "queryWHEtcInfo", "账户余额"],
  ["SetupProvinceDetailView", "getCarBelong", "特"],
  ["SetupQueryJszInfoView", "queryJsz", "林小路"],
] as const)
  test(`${view} shows that it waits, and asks again when no answer comes`, async ({ page, clock }) => {
    await logIn(page);
    await nextCall(page, { method, silence: true });
    await page.goto(addressOf(view));
    await expect(page.getByRole("status", { name: "加载中", exact: true })).toBeVisible();
    await clock.runFor(36_000);
    await button(page, "重试").tap();
    await expect(page.getByText(comes, { exact: true })).toBeVisible();
  });
