import type { Page } from "@playwright/test";
import { Hpzl } from "../../mobile/shared/_enum/Hpzl";
import { QuerySurveilRequest } from "../../mobile/shared/model/QuerySurveilRequest";
import type { UUser } from "../../mobile/shared/model/UUser";
import { TraffRemoteService } from "../../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { addressOf, expect, pause, swipe, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { callServer, confirmPayments, holdAnswers, logIn, nextCall, seeViolation } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const row = (page: Page, text: string) => page.locator(".ui-row", { hasText: text });

async function expectAlert(page: Page, text: string) {
  await expect(page.getByRole("alertdialog")).toContainText(text);
  await button(page, "确定").tap();
}

/** Saves a card, which succeeds at the second try. */
async function addCard(page: Page, cardNo: string) {
  await page.getByLabel("银行卡号").fill(cardNo);
  await page.getByLabel("身份证号").fill("900101197511080011");
  await nextCall(page, { method: "saveUesrCardInfo", reply: { status: 500, text: "" } });
  await button(page, "保存").tap();
  await button(page, "确定").tap();
  await button(page, "保存").tap();
  await expectAlert(page, "收藏银行卡成功！");
}

test("who has no card adds one in the middle of a payment, pays, and finds the payment", async ({ page }) => {
  await logIn(page, "13800010005");
  page.on("dialog", (paymentControl) => paymentControl.accept());
  await openSample(page, "SetupQueryViolationsView");
  await button(page, "办理").tap();
  await page.getByText("添加银行卡").tap();
  await addCard(page, "6200 0000 0000 0005");
  await untilOpen(page);
  await expect(page.getByText("620000******0005")).toBeVisible();
  await button(page, "下一步").tap();
  await expect(page.getByText("公安交通管理简易程序处罚决定书")).toBeVisible();
  await untilOpen(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  await page.goto(addressOf("SetupMybusinessView"));
  await expect(row(page, "车辆违法")).toContainText("￥200.00");
});

test("a card that is added at the second try stands beside the others", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupCardListView");
  await openSample(page, "SetupAddCardView");
  await addCard(page, "6200 0000 0000 0088");
  await expect(page).toHaveURL(addressOf("SetupCardListView"));
  await expect(row(page, "0088")).toBeVisible();
  await expect(row(page, "霁江银行")).toBeVisible();
});

test("a card counts also after the late answer to an earlier change", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupDriveLicenseView");
  const letCome = await holdAnswers(page, "modifyUserPush");
  await page.getByLabel("驾驶证换证提醒").tap();
  await openSample(page, "SetupRealNameUserView");
  await expect(row(page, "银行卡")).toContainText("2张");
  await openSample(page, "SetupAddCardView");
  await addCard(page, "6200 0000 0000 0088");
  await expect(row(page, "银行卡")).toContainText("3张");
  letCome();
  await expectAlert(page, "更改提醒成功...");
  await expect(row(page, "银行卡")).toContainText("3张");
});

test("cards that couldn't be counted are as soon as the network is back", async ({ page, context }) => {
  await logIn(page, "13800010001");
  await nextCall(page, { method: "getUserCardInfo", reply: { status: 500, text: "" } });
  await openSample(page, "SetupRealNameUserView");
  await expect(row(page, "银行卡")).toContainText("0张");
  await context.setOffline(true);
  await context.setOffline(false);
  await expect(row(page, "银行卡")).toContainText("1张");
});

test("a licence and a card that are typed with a small x belong together at once", async ({ page }) => {
  await logIn(page, "13800010001");
  await openSample(page, "SetupViolationsPayView");
  await page.getByText("添加驾驶证").tap();
  await page.getByLabel("驾驶证号").fill("90010119990101000x");
  await page.getByLabel("档案编号", { exact: true }).fill("900100111111");
  await button(page, "保存").tap();
  await expectAlert(page, "登记驾驶证和档案编号成功！");
  await page.getByText("添加银行卡").tap();
  await page.getByLabel("银行卡号").fill("6222 0000 0000 0009");
  await page.getByLabel("身份证号").fill("90010119990101000x");
  await button(page, "保存").tap();
  await expectAlert(page, "收藏银行卡成功！");
  await expect(page.getByText("南汀银行")).toBeVisible();
});

test("a card and a payment are deleted by finger and by keyboard, and the fine stays paid", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupCardListView");
  const { x = 0, y = 0, width = 0 } = (await row(page, "霁江银行").boundingBox()) ?? {};
  await swipe(page, [x + width - 20, y + 20], [x + 40, y + 20]);
  await button(page, "删除").last().tap();
  await expectAlert(page, "确定删除？");
  await expect(row(page, "霁江银行")).toBeHidden();
  await expect(row(page, "云桥银行")).toBeVisible();

  await openSample(page, "SetupMybusinessView");
  const payments = page.locator(".ui-swipe");
  await expect(payments).toHaveCount(10);
  await button(page, "删除").first().press("Enter");
  await page.keyboard.press("Tab");
  await button(page, "确定").press("Enter");
  await expect(payments).toHaveCount(9);
});

test("the list of payments comes back as it was left, over several pages and with its filter", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupRealNameUserView"));
  await button(page, "交易记录").tap();
  const payments = page.locator(".ui-swipe");
  await button(page, "查看更多").tap();
  await expect(payments).toHaveCount(20);
  await button(page, "交易失败").tap();
  await expect(payments).toHaveCount(3);
  await row(page, "￥2180.00").tap();
  await expect(page.getByText("订单号")).toBeVisible();
  await button(page, "交易记录").tap();
  await expect(payments).toHaveCount(3);
  await button(page, "全部").tap();
  await expect(payments).toHaveCount(20);

  await row(page, "￥2180.00").tap();
  await untilOpen(page);
  await nextCall(page, { method: "delUserBusinessRecord", reply: { status: 500, text: "" } });
  await button(page, "删除").tap();
  await expectAlert(page, "确认要删除该条记录?");
  await button(page, "确定").tap();
  await button(page, "删除").tap();
  await expectAlert(page, "确认要删除该条记录?");
  await expect(payments).toHaveCount(10);
  await expect(row(page, "￥2180.00")).toBeHidden();
  // No step back leads to the one that is gone
  await page.goBack();
  await button(page, "交易失败").tap();
});

test("the registered car is what the form shows after its prefix was picked, and is replaced once", async ({
  page,
}) => {
  await logIn(page);
  await page.goto(addressOf("SetupRealNameUserView"));
  await page.getByRole("button", { name: "车辆" }).tap();
  await page.getByLabel("车牌号码").fill("12345");
  await page.getByLabel("车辆识别代码", { exact: true }).fill("abc123");
  await page.getByRole("button", { name: "车辆归属地" }).tap();
  await button(page, "B").tap();
  await page.goBack();
  await expect(page.getByLabel("车牌号码")).toHaveValue("12345");
  await button(page, "保存").tap();
  await expect(page).toHaveURL(addressOf("SetupRealNameUserView"));
  await expectAlert(page, "车辆信息保存成功");
  await expect(page.getByRole("button", { name: "车辆" })).toContainText("特B12345");

  await page.getByRole("button", { name: "车辆" }).tap();
  await page.getByLabel("车牌号码").fill("54321");
  await button(page, "保存").tap();
  await expectAlert(page, "每年只可更改一次");
  await expect(page.getByRole("alertdialog")).toBeHidden();
  await expect(page.getByLabel("车牌号码")).toHaveValue("54321");
});

test("who corrects the type of his car finds that one's fines on the home page", async ({ page }) => {
  const fines = page.locator(".home_HomeSecondComponent_fp");
  const car = { hphm: "特A12345", hpzl: Hpzl.两轮或三轮摩托车.code, clsbdh: "123456", mobileSource: "" };
  await logIn(page, "13800010002");
  await callServer(page, TraffRemoteService, "addUserVeh", QuerySurveilRequest.of(car));
  await seeViolation(page, car.hphm);
  await page.goto("/");
  await expect(fines).toContainText(/0\s*笔/);
  await page.goto(addressOf("SetupEditRegisterCarView"));
  await page.getByRole("button", { name: "车辆类型" }).tap();
  for (let step = 0; step < 2; step++) await page.keyboard.press("ArrowUp");
  await button(page, "完成").tap();
  await button(page, "保存").tap();
  await expectAlert(page, "车辆信息保存成功");
  await page.goto(addressOf("SetupHomeView"));
  await expect(fines).toContainText(/1\s*笔/);
});

test("a licence can't be unbound before payments are confirmed, and then leads to the next one", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupMyLicenseView");
  const unbind = async () => {
    await button(page, "解绑驾驶证").tap();
    await expectAlert(page, "您确认解绑90010********00124驾驶证？");
  };
  await unbind();
  await expectAlert(page, "您的账号还有未确认的交易，无法解绑驾驶证");
  for (const [code, text] of [
    ["L-W10", "超过解绑次数"],
    ["L-W11", "用户未绑定"],
    ["L-W99", "系统繁忙，请稍后再试！"],
  ] as const) {
    await nextCall(page, { method: "unbundlingJszhm", refusal: { code } });
    await unbind();
    await expectAlert(page, text);
  }
  await confirmPayments(page);
  await nextCall(page, { method: "unbundlingJszhm", lost: true });
  await unbind();
  await button(page, "确定").tap();
  await unbind();
  await expect(page.getByText("138****0086号码驾驶证解绑成功")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(addressOf("SetupModifyLicenseAndArchivesView"));

  await page.getByLabel("驾驶证号").fill("900101200302140035");
  await page.getByLabel("档案编号", { exact: true }).fill("900100654321");
  await button(page, "保存").tap();
  await expectAlert(page, "该驾驶证已登记在其他账号");
  await expect(page.getByLabel("驾驶证号")).toHaveValue("900101200302140035");
  await page.getByLabel("驾驶证号").fill("900101198805200124");
  await page.getByLabel("档案编号", { exact: true }).fill("900100123456");
  await button(page, "保存").tap();
  await expectAlert(page, "登记驾驶证和档案编号成功！");
});

test("a followed car is added with its day, once, and its reminders can be switched off", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupCollectionVehListView");
  await button(page, "添加收藏车辆").tap();
  await page.getByLabel("车牌号码").fill("a5r721");
  await page.getByLabel("车辆识别代码后六位", { exact: true }).fill("040721");
  await page.getByRole("button", { name: "车辆注册日期" }).tap();
  await button(page, "完成").tap();
  await button(page, "《法律声明》").tap();
  await page.goBack();
  await button(page, "保存").tap();
  await expectAlert(page, "该车辆已收藏");
  await page.getByLabel("车牌号码").fill("A77777");
  await button(page, "保存").tap();
  await expect(page).toHaveURL(addressOf("SetupCollectionVehListView"));
  await expect(row(page, "特A77777")).toBeVisible();

  await openSample(page, "SetupCarPlateListView");
  await button(page, "特A77777").tap();
  await page.goBack();
  await button(page, "特A77777").tap();
  // On a slow line he is back before the server has answered, and what it was asked before comes only then
  const letCome = await holdAnswers(page, "current");
  const question = page.waitForRequest("**/remote/user");
  await pause(page, 20);
  await question;
  await nextCall(page, { method: "modifyUserPush", silence: true });
  await page.getByLabel("电子警察违法信息提醒").tap();
  await page.goBack();
  const answer = page.waitForResponse("**/remote/user");
  letCome();
  await answer;
  await button(page, "特A77777").tap();
  await expect(page.getByLabel("电子警察违法信息提醒")).not.toBeChecked();
  await page.getByLabel("机动车检验提醒").tap();
  await page.goBack();
  await expectAlert(page, "更改提醒成功...");
  const messages = async () =>
    ((await callServer(page, UserRemoteService, "getPushMessage", 0, 0, 0, -1)) as []).length;
  const before = await messages();
  await seeViolation(page, "特A77777");
  expect(await messages()).toBe(before);
  await seeViolation(page, "特A5R721");
  expect(await messages()).toBe(before + 1);
});

test("payments that stay open overnight tell what the bank has said since", async ({ page, clock }) => {
  await logIn(page);
  await openSample(page, "SetupMybusinessView");
  const waiting = page.locator(".ui-row").getByText("交易确认中");
  await expect(waiting).toBeVisible();
  await confirmPayments(page);
  await clock.fastForward("24:00:00");
  await expect(waiting).toBeHidden();
});

test("a reminder stays on when the answer to its change got lost and the user leaves it so", async ({ page }) => {
  await logIn(page);
  const leave = async (text: string) => {
    await button(page, "返回").tap();
    await expectAlert(page, text);
  };
  const reminder = page.getByLabel("驾驶证换证提醒");
  await openSample(page, "SetupDriveLicenseView");
  await reminder.tap();
  await nextCall(page, { method: "modifyUserPush", lost: true });
  await leave("更改提醒失败，请重试...");
  await openSample(page, "SetupDriveLicenseView");
  await expect(reminder).toBeChecked();
  await leave("更改提醒成功...");
  const { pushTypes } = (await callServer(page, UserRemoteService, "current")) as UUser;
  expect(pushTypes?.findLast(({ PushTypeId }) => PushTypeId === "JSZ_HZTX")?.Status).toBe(0);
});
