import type { Page } from "@playwright/test";
import { addressOf, expect, takePictures, tapTwice, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { answerQuestions, captchaFor, logIn, nextCall, sendNews } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const row = (page: Page, name: string) => page.locator(".ui-facts > div", { hasText: name }).locator("dd");

/** How the user leaves the phone's payment control. */
const endPayments = (page: Page, how: "accept" | "dismiss") => page.on("dialog", (dialog) => dialog[how]());

async function openBill(page: Page) {
  await openSample(page, "SetupHomeView");
  await page.getByRole("button", { name: "ETC查询缴纳" }).first().tap();
  await untilOpen(page);
  await button(page, "查询缴纳").tap();
  await untilOpen(page);
}

/** To the end of the payment, and back to the bill. */
async function payAndReturn(page: Page, sum: string) {
  await button(page, "下一步").tap();
  await expect(page.getByText("业务办理成功")).toBeVisible();
  await expect(row(page, "交易金额")).toHaveText(`${sum}元`);
  await untilOpen(page);
  await button(page, "返回").tap();
  await expect(page).toHaveURL(addressOf("SetupQueryContributeView"));
  await untilOpen(page);
}

test("a resident pays in advance, then buys the year's ticket: bill and home page tell of it", async ({ page }) => {
  await logIn(page);
  endPayments(page, "accept");
  await openBill(page);
  await expect(row(page, "账户余额")).toHaveText("￥52.00");
  await takePictures(page, "toll-bill");
  await tapTwice(page, button(page, "按次缴纳(预存)"));
  await untilOpen(page);
  await takePictures(page, "toll-payment");
  await button(page, "下一步").tap();
  await expect(page.getByText("请输入金额")).toBeVisible();
  await button(page, "确定").tap();
  await page.getByLabel("预存金额").fill("256.03");
  // What was typed is still there after the choice of another card
  await page.getByRole("button", { name: "银行卡" }).tap();
  await page.getByLabel("霁江银行").tap();
  await expect(page.getByText("620550*********0004")).toBeVisible();
  await untilOpen(page);
  await payAndReturn(page, "256.03");
  await expect(row(page, "账户余额")).toHaveText("￥308.03");
  await button(page, "购买年优惠票").tap();
  await untilOpen(page);
  await page.getByText("缴费金额").tap();
  await expect(row(page, "年优惠票")).toHaveText("￥2100.00");
  await takePictures(page, "toll-ticket");
  await payAndReturn(page, "1932.07");
  await expect(row(page, "欠费金额")).toHaveText("￥0.00");
  await expect(button(page, "购买年优惠票")).toBeDisabled();
  await page.goBack();
  await expect(page).toHaveURL(addressOf("SetupEtcServiceView"));
  await untilOpen(page);
  await button(page, "服务").tap();
  await expect(page.getByText("车辆特A8K356已缴费1932.07元")).toBeVisible();
});

test("a taxi's earliest year is paid alone, then all others at once", async ({ page }) => {
  await logIn(page, "13800010003");
  endPayments(page, "accept");
  // Who has chosen no car does so first
  await openSample(page, "SetupQueryContributeView");
  await page.getByText("特A3M914").tap();
  await button(page, "提交").tap();
  await expect(page).toHaveURL(addressOf("SetupRegisterJszView"));
  await untilOpen(page);
  await openSample(page, "SetupQueryContributeView");
  const years = page.locator(".etc_year");
  await expect(years).toHaveCount(3);
  await takePictures(page, "toll-taxi");
  await expect(years.getByRole("button", { disabled: false })).toHaveCount(1);
  await years.first().getByRole("button").tap();
  await untilOpen(page);
  await payAndReturn(page, "650.00");
  await expect(years).toHaveCount(2);
  await expect(page.getByText("￥1142.50")).toBeVisible();
  await button(page, "一次性缴纳").tap();
  await untilOpen(page);
  await page.getByText("缴费金额").tap();
  await takePictures(page, "toll-years");
  await payAndReturn(page, "1142.50");
  await expect(page.getByText("该车辆未有代缴记录")).toBeVisible();
  await takePictures(page, "toll-taxi-paid");
});

test("who cancels the payment reads so, and owes the same", async ({ page }) => {
  await logIn(page);
  endPayments(page, "dismiss");
  await openSample(page, "SetupQueryContributeView");
  await button(page, "购买年优惠票").tap();
  await untilOpen(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("您取消了交易，交易取消成功!")).toBeVisible();
  await untilOpen(page);
  await button(page, "返回").tap();
  await expect(row(page, "账户余额")).toHaveText("￥52.00");
  await expect(button(page, "购买年优惠票")).toBeEnabled();
});

test("the browser's way back from a paid toll leads to the new bill, not to the form", async ({ page }) => {
  await logIn(page);
  endPayments(page, "accept");
  await openBill(page);
  await button(page, "按次缴纳(预存)").tap();
  await untilOpen(page);
  await page.getByLabel("预存金额").fill("250");
  await button(page, "下一步").tap();
  await expect(page.getByText("业务办理成功")).toBeVisible();
  await untilOpen(page);
  await page.goBack();
  await expect(page).toHaveURL(addressOf("SetupQueryContributeView"));
  await expect(row(page, "账户余额")).toHaveText("￥302.00");
});

test("the bill says in its place what is wrong, and asks again", async ({ page }) => {
  await logIn(page, "13800010005");
  await openSample(page, "SetupHomeView");
  await nextCall(page, { method: "queryWHEtcInfo", refusal: { code: "L-E01", message: "ETC系统正在维护" } });
  await openSample(page, "SetupQueryContributeView");
  await expect(page.getByText("ETC系统正在维护")).toBeVisible();
  await nextCall(page, { method: "queryWHEtcInfo", reply: { status: 500, text: "" } });
  await openSample(page, "SetupQueryContributeView");
  await expect(page.getByText("查询失败，请重试。")).toBeVisible();
  await takePictures(page, "toll-bill-failed");
  await button(page, "重试").tap();
  await button(page, "购买年优惠票").tap();
  await expect(page.getByText("您的账户余额足够，无需缴费")).toBeVisible();
  await button(page, "确定").tap();
  await button(page, "按次缴纳(预存)").tap();
  await untilOpen(page);
  await page.getByLabel("预存金额").fill("300");
  await button(page, "下一步").tap();
  await expect(page.getByText("请添加银行卡")).toBeVisible();
});

test("anybody finds a toll account by plate, day and captcha", async ({ page }) => {
  await openSample(page, "SetupEtcAddVehView");
  await page.getByLabel("车牌号码").fill("a8k356");
  await takePictures(page, "toll-query");
  await button(page, "进行查询").tap();
  await expect(page.getByText("请选择车辆注册日期")).toBeVisible();
  await button(page, "确定").tap();
  await button(page, "完成").tap();
  await page.getByLabel("验证码", { exact: true }).fill("----");
  await button(page, "进行查询").tap();
  await expect(page.getByText("验证码输入错误，请重新输入![M-02]")).toBeVisible();
  await button(page, "确定").tap();
  const query = async () => {
    await page.getByLabel("验证码", { exact: true }).fill(await captchaFor(page));
    await button(page, "进行查询").tap();
  };
  await query();
  await expect(page.getByText("车辆信息错误，请重新输入![B-ETE01]")).toBeVisible();
});

test("the outlets are there without a network, and the server's list stays for a day", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupHomeView");
  await nextCall(page, { method: "getYywd", reply: { status: 500, text: "" } });
  await openSample(page, "SetupEtcYywdView");
  await page.getByText("云桥ETC营业厅").tap();
  await expect(page.getByText("云桥路286号")).toBeVisible();
  await takePictures(page, "toll-outlets");
  await openSample(page, "SetupEtcYywdView");
  await expect(page.getByText("渡口街ETC服务点")).toBeVisible();
  let calls = 0;
  page.on("request", (request) => {
    if (request.url().endsWith("/etc")) calls++;
  });
  await openSample(page, "SetupEtcYywdView");
  await expect(page.getByText("渡口街ETC服务点")).toBeVisible();
  expect(calls).toBe(0);
  await openSample(page, "SetupEtcStanderView");
  await takePictures(page, "toll-charges");
});

test("the feed keeps its notices, takes a question, and brings the reply", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupEtcVecListView");
  await expect(page.getByText("暂未有相关信息")).toBeVisible();
  await sendNews(page, "etc_close");
  await nextCall(page, { method: "updateMessageReadStatus", reply: { status: 500, text: "" } });
  await openSample(page, "SetupEtcVecListView");
  const notice = page.getByText("车辆特A8K356欠费140.10元");
  await expect(notice).toBeVisible();
  // It couldn't be marked as read, so it comes again
  await openSample(page, "SetupEtcVecListView");
  await expect(notice).toHaveCount(1);
  await button(page, "输入文字").tap();
  await page.getByLabel("您的问题").fill("年票买了能退吗？");
  await button(page, "发送").tap();
  await expect(page.locator(".messageDialog_panel_right")).toHaveText("年票买了能退吗？");
  await answerQuestions(page, "您好，购买后7天内没有使用过，可以到任意ETC营业厅退票。");
  await openSample(page, "SetupEtcVecListView");
  await expect(page.getByText("可以到任意ETC营业厅退票")).toBeVisible();
  await expect(notice).toHaveCount(1);
  await takePictures(page, "toll-feed");
});
