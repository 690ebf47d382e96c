import type { Page } from "@playwright/test";
import { TraffRecord } from "../../mobile/shared/model/TraffRecord";
import { addressOf, expect, openOtherPhone, pause, setPhone, takePictures, tapTwice, test, tile } from "../app";
import { changeUser } from "../changeUser";
import { openSample, untilOpen, untilQuiet } from "../openSample";
import { choosePaymentOutcome, confirmPayments, logIn, nextCall, seeViolation, stateOf, tell } from "../server";
import { handle, seenByCamera } from "../traff/samples";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** How the user leaves the phone's payment control. */
const endPayments = (page: Page, how: "accept" | "dismiss") => page.on("dialog", (dialog) => dialog[how]());

/** Counts the calls to the payment service: one for each order, and one for its result. */
function countCalls(page: Page) {
  const calls = { count: 0 };
  page.on("request", (request) => {
    if (request.url().endsWith("/mobilepay")) calls.count++;
  });
  return calls;
}

async function isVerified(page: Page, phoneNo: string) {
  const people = (await stateOf(page)).people as { phoneNo: string; isVerified: boolean }[];
  return people.find((person) => person.phoneNo === phoneNo)?.isVerified;
}

const own = seenByCamera(1, "08:42", {});

async function readDecision(page: Page) {
  await button(page, "下一步").tap();
  await expect(page.getByText("公安交通管理简易程序处罚决定书")).toBeVisible();
  await untilOpen(page);
}

async function openDecision(page: Page, violation = own) {
  await openSample(page, "SetupViolationsPayView", handle(violation));
  await readDecision(page);
}

/** Pays for the violation that has just been opened from a list, and goes back to that. */
async function payAndReturn(page: Page) {
  await readDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  await untilOpen(page);
  await button(page, "返回").tap();
}

test("a camera's fine is ordered once, however often the button is tapped, and is gone when it is paid", async ({
  page,
}) => {
  await logIn(page);
  const fines = tile(page, "车辆违章");
  await openSample(page, "SetupHomeView");
  await expect(fines).toContainText("请及时处理");
  endPayments(page, "accept");
  const calls = countCalls(page);
  await openDecision(page);
  await takePictures(page, "decision");
  await nextCall(page, { method: "doPay", delay: 2 });
  await tapTwice(page, button(page, "下一步"));
  await expect(page.getByText("手机支付订单请求中...")).toBeVisible();
  // The back key opens no way to the button
  await page.keyboard.press("Escape");
  await tapTwice(page, page.getByText("手机支付订单请求中..."));
  await expect(page.getByText("交易成功")).toBeVisible();
  await expect(page.getByText("200.00元")).toBeVisible();
  await takePictures(page, "paid");
  expect(calls.count).toBe(2);
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("该笔违法已办理，请勿重复缴纳")).toBeVisible();
  await button(page, "确定").tap();
  // Nor does the next start ask him to pay
  await page.goto("about:blank");
  await page.goto("/");
  await expect(fines).toContainText("已缴款200元");
});

test("a decision is found by its number and paid with the card that the user picks", async ({ page }) => {
  await logIn(page);
  endPayments(page, "accept");
  await openSample(page, "SetupQueryPunishBookView");
  await page.getByLabel("决定书编号").fill("900101190000417");
  await page.getByLabel("驾驶证后4位").fill("0012");
  await button(page, "查询办理").tap();
  await expect(page.getByText("查无该决定书信息，是否录入有误？")).toBeVisible();
  await button(page, "确定").tap();
  await takePictures(page, "notice-query");
  await page.getByLabel("驾驶证后4位").fill("0011");
  await button(page, "查询办理").tap();
  await expect(page.getByText("130.00元")).toBeVisible();
  await page.getByRole("button", { name: "银行卡" }).tap();
  await untilOpen(page);
  await takePictures(page, "cards");
  await page.getByLabel("霁江银行").tap();
  await expect(page.getByText("620550*********0004")).toBeVisible();
  await takePictures(page, "notice");
  await button(page, "银联手机支付").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  await expect(page.getByText("130.00元")).toBeVisible();
});

test("the receipt stands on the service's page when the user comes back from the payment", async ({ page }) => {
  await logIn(page);
  endPayments(page, "accept");
  await page.goto("/");
  await untilQuiet(page);
  await tile(page, "车辆违章").tap();
  await button(page, "决定书缴款").tap();
  await expect(page).toHaveURL(addressOf("SetupQueryPunishBookView"));
  await page.reload();
  await page.getByLabel("决定书编号").fill("900101190000417");
  await page.getByLabel("驾驶证后4位").fill("0011");
  await button(page, "查询办理").tap();
  await button(page, "银联手机支付").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  for (const view of ["SetupQueryPunishBookView", "SetupClwzServiceView"] as const) {
    await untilOpen(page);
    await page.locator(".ui-header_left").tap();
    await expect(page).toHaveURL(addressOf(view));
  }
  await expect(page.getByText("已缴款130元").first()).toBeVisible();
});

test("the card that one user has picked never pays for the next", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupPunishBookPayView");
  await expect(page.getByText("201.50元")).toBeVisible();
  await page.getByRole("button", { name: "银行卡" }).tap();
  await page.getByLabel("霁江银行").tap();
  await expect(page.getByText("620550*********0004")).toBeVisible();
  await changeUser(page, "13800010003");
  await openSample(page, "SetupPunishBookPayView");
  await expect(page.getByText("620550*********0111")).toBeVisible();
});

test("what costs nothing is settled without a payment, and who hasn't heard of it reads so at the next try", async ({
  page,
}) => {
  await logIn(page);
  const free = { hphm: "特A9C535", wflx: "5", wfxw: "1321", fkje: "0", wfjfs: "1" };
  await openDecision(page, seenByCamera(14, "20:37", free));
  await nextCall(page, { method: "withoutPayAnddoBusiness", lost: true });
  await button(page, "下一步").tap();
  await button(page, "确定").tap();
  await button(page, "下一步").tap();
  await expect(page.getByText("解档成功")).toBeVisible();
  await expect(page.getByText("0元")).toBeVisible();
  await takePictures(page, "settled");
});

test("who goes home while a fine is settled without a payment sees his points there as they are then", async ({
  page,
}) => {
  await logIn(page);
  const free = { hphm: "特A9C535", wflx: "5", wfxw: "1321", fkje: "0", wfjfs: "1" };
  await openDecision(page, seenByCamera(14, "20:37", free));
  const calls = countCalls(page);
  let settle = () => {};
  const isHome = new Promise<void>((resolve) => {
    settle = resolve;
  });
  await page.route("**/mobilepay", async (route) => {
    if (calls.count === 2) await isHome;
    await route.continue();
  });
  await button(page, "下一步").tap();
  await expect.poll(() => calls.count).toBe(2);
  await openSample(page, "SetupHomeView");
  await expect(page.getByText("9分")).toBeVisible();
  settle();
  await expect(page.getByText("交易办理成功")).toBeVisible();
  await expect(page.getByText("8分")).toBeVisible();
});

test("who cancels the payment reads so, and can pay later, unless the bank reports his money after all", async ({
  page,
}) => {
  await logIn(page);
  let order: string | undefined;
  page.on("dialog", (dialog) => {
    order = /order (\S+)\?/.exec(dialog.message())?.[1];
    dialog.dismiss();
  });
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("您取消了交易，交易取消成功!")).toBeVisible();
  await takePictures(page, "cancelled");
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("您取消了交易，交易取消成功!")).toBeVisible();
  await tell(page, "endPayment", { no: order, word: "success" });
  await button(page, "刷新").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
});

test("a payment whose result can't be asked for is asked for again, and never paid again", async ({ page }) => {
  await logIn(page);
  let payments = 0;
  page.on("dialog", (dialog) => {
    payments++;
    dialog.accept();
  });
  await nextCall(page, { method: "getPayResult", reply: { status: 500, text: "" } });
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("请勿重复缴纳")).toBeVisible();
  await takePictures(page, "no-result");
  await button(page, "重试").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  // Away and back
  await page.goto(`${addressOf("SetupLawStateView")}`);
  await untilOpen(page);
  await page.goBack();
  await expect(page.getByText("交易成功")).toBeVisible();
  expect(payments).toBe(1);
});

test("the network goes between payment and outcome, and brings the outcome when it is back", async ({ page }) => {
  await logIn(page);
  await page.addInitScript(() => {
    window.confirm = () => {
      standIn?.set({ network: false });
      return true;
    };
  });
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("请勿重复缴纳")).toBeVisible();
  await setPhone(page, { network: true });
  await expect(page.getByText("交易成功")).toBeVisible();
  // Home asks anew for what it shows of violations and points
  await openSample(page, "SetupHomeView");
  await expect(page.getByText("2笔")).toBeVisible();
  await expect(page.getByText("6分")).toBeVisible();
});

test("whose payment control closes without a word asks until the bank knows more", async ({ page }) => {
  await logIn(page);
  await page.addInitScript(() => {
    window.confirm = () => {
      globalThis.firePayCallbackEvent = () => {};
      return true;
    };
  });
  await choosePaymentOutcome(page, "Not confirmed yet");
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.locator(".ui-facts div", { hasText: "罚款金额" })).toHaveText(/200元/);
  const waiting = "该笔交易状态确认中，请勿重复缴纳。";
  for (const text of ["银联手机支付", waiting, waiting]) {
    await expect(page.getByRole("heading", { name: text })).toBeVisible();
    await button(page, "刷新").tap();
  }
  await confirmPayments(page);
  await button(page, "刷新").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
});

test("a bank that is slower than the phone's control is asked again, also by itself when the user comes back", async ({
  page,
  clock,
}) => {
  await logIn(page);
  endPayments(page, "accept");
  // The server is down when the bank tells it first
  await page.route("**/device/endPayment", (route) => route.abort(), { times: 1 });
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("请20分钟后查询结果")).toBeVisible();
  await button(page, "刷新").tap();
  await expect(page.getByText("请20分钟后查询结果")).toBeVisible();
  const told = page.waitForResponse("**/device/endPayment");
  await clock.fastForward(3000);
  await told;
  await pause(page, 1);
  await expect(page.getByText("交易成功")).toBeVisible();
});

test("the control's late word for another order holds only until its next one", async ({ page }) => {
  await logIn(page);
  endPayments(page, "dismiss");
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("您取消了交易，交易取消成功!")).toBeVisible();
  for (const [word, text] of [
    ["success", "请20分钟后查询结果"],
    ["fail", "您未进行银联支付!"],
    ["cancel", "您取消了交易，交易取消成功!"],
  ] as const) {
    await page.evaluate((word) => globalThis.firePayCallbackEvent?.(word), word);
    await expect(page.getByText(text)).toBeVisible();
  }
});

test("while a payment is being confirmed, nobody orders the fine again", async ({ page }) => {
  await logIn(page);
  endPayments(page, "accept");
  await choosePaymentOutcome(page, "Not confirmed yet");
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("请20分钟后查询结果")).toBeVisible();
  await takePictures(page, "waiting");
  await openDecision(page);
  await button(page, "下一步").tap();
  await expect(page.getByText("该笔违法正在处理中")).toBeVisible();
});

for (const [phoneNo, who, violation, message] of [
  [
    "13800010006",
    "whose licence has run out",
    seenByCamera(6, "17:48", { hphm: "特A2H619", fkje: "10000" }),
    "请确认驾驶证是否有效",
  ],
  [
    "13800010007",
    "whose licence is tied to him by the car",
    seenByCamera(16, "08:25", { hphm: "特A4F037" }),
    "交易成功",
  ],
  [
    "13800010008",
    "whose licence is tied to him by the card",
    seenByCamera(12, "19:26", { hphm: "特A5R721", fkje: "15000" }),
    "交易成功",
  ],
  [
    "13800010010",
    "whose licence is tied to him by nothing",
    seenByCamera(12, "19:26", { hphm: "特A5R721", fkje: "15000" }),
    "该驾驶证未实名认证",
  ],
] as const)
  test(`a user who isn't verified, ${who}, reads: ${message}`, async ({ page }) => {
    await logIn(page, phoneNo);
    endPayments(page, "accept");
    await openDecision(page, violation);
    await button(page, "下一步").tap();
    await expect(page.getByText(message)).toBeVisible();
    // Who has paid with the card of his own licence has proved his name
    await expect.poll(() => isVerified(page, phoneNo)).toBe(message === "交易成功");
  });

test("a camera's fine is paid from a card of the licence's own holder, a decision with any", async ({ page }) => {
  await logIn(page);
  const cards = page.getByRole("radio");
  await openSample(page, "SetupViolationsPayView", handle(own));
  await page.getByRole("button", { name: "银行卡" }).tap();
  await expect(cards).toHaveCount(1);
  await openSample(page, "SetupViolationsPayView", handle(TraffRecord.of({ ...own, wflx: "1" })));
  await page.getByRole("button", { name: "银行卡" }).tap();
  await expect(cards).toHaveCount(2);
});

for (const [phoneNo, who, message] of [
  ["13800010001", "without a licence", "请添加驾驶证"],
  ["13800010005", "without a card", "请添加银行卡"],
] as const)
  test(`who is ${who} reads what is missing`, async ({ page }) => {
    await logIn(page, phoneNo);
    await openSample(page, "SetupViolationsPayView");
    await button(page, "下一步").tap();
    await expect(page.getByText(message, { exact: true }).last()).toBeVisible();
    await takePictures(page, `missing-${phoneNo.slice(-1)}`);
    await button(page, "确定").tap();
    await expect(page).toHaveURL(addressOf("SetupViolationsPayView"));
  });

test("from the service page to the payment and back, the list has one violation less", async ({ page }) => {
  await logIn(page);
  endPayments(page, "accept");
  await openSample(page, "SetupClwzServiceView");
  await button(page, "违法查询").tap();
  await expect(page.getByText("3笔")).toBeVisible();
  await takePictures(page, "list-before");
  await button(page, "办理").tap();
  await untilOpen(page);
  await takePictures(page, "handling");
  await payAndReturn(page);
  await expect(page.getByText("2笔")).toBeVisible();
  // Nothing of the payment lies on the way back
  await page.goBack();
  await expect(page).toHaveURL(addressOf("SetupClwzServiceView"));
});

test("a decided fine of another car is paid at once, without its driver's licence", async ({ page }) => {
  await logIn(page);
  endPayments(page, "accept");
  await openSample(page, "SetupQueryViolationsView");
  await button(page, "其它车辆").tap();
  await page.getByLabel("车牌号码").fill("9c535");
  await page.getByLabel("车辆识别代码", { exact: true }).fill("073535");
  await button(page, "查询").tap();
  const violation = page.locator(".ui-card", { hasText: "16:30" });
  await violation.getByRole("button").first().tap();
  await violation.getByRole("button", { name: "办理" }).tap();
  await untilOpen(page);
  await expect(page.getByText("滞纳金30")).toBeVisible();
  await takePictures(page, "handling-decided");
  await button(page, "下一步").tap();
  await expect(page.getByText("130.00元")).toBeVisible();
  await untilOpen(page);
  await button(page, "返回").tap();
  await expect(page.getByRole("heading", { level: 1, name: "特A9C535" })).toBeVisible();
  await expect(violation).toHaveCount(0);
});

test("two cars seen in the same minute have a fine each, and each is gone when that is paid", async ({ page }) => {
  await logIn(page);
  endPayments(page, "accept");
  for (const plate of ["特A5R721", "特A8K356"]) await seeViolation(page, plate);
  const count = (number: number) => expect(page.locator(".wzcx_topPanel")).toContainText(`${number}笔`);
  const payFirst = async () => {
    await button(page, "办理").tap();
    await untilOpen(page);
    await payAndReturn(page);
  };
  await openSample(page, "SetupClwzServiceView");
  await button(page, "违法查询").tap();
  await count(4);
  await button(page, "其它车辆").tap();
  await page.getByLabel("车牌号码").fill("5r721");
  await page.getByLabel("车辆识别代码", { exact: true }).fill("040721");
  await button(page, "查询").tap();
  await count(2);
  await payFirst();
  await count(1);
  await openSample(page, "SetupClwzServiceView");
  await button(page, "违法查询").tap();
  await count(4);
  await payFirst();
  await count(3);
});

test("a fine that another owner of the car has paid is no longer demanded", async ({ page, browser, clock }) => {
  await logIn(page, "13800010001");
  await page.goto("/");
  const fines = tile(page, "车辆违章");
  const counters = page.locator(".home_HomeSecondComponent_fp");
  await expect(fines).toContainText("请及时处理");
  await expect(counters).toContainText("1笔");

  const other = await openOtherPhone(page, browser);
  await logIn(other);
  endPayments(other, "accept");
  await openDecision(other, seenByCamera(12, "19:26", { hphm: "特A5R721", fkje: "15000" }));
  await button(other, "下一步").tap();
  await expect(other.getByText("交易成功")).toBeVisible();
  await other.close();

  await clock.fastForward("06:00");
  await openSample(page, "SetupHomeView");
  await expect(fines).toContainText("已缴款150元");
  await expect(counters).toContainText("0笔");
});

test("who deletes his registered car from his list still pays its fines with his licence", async ({ page }) => {
  await logIn(page, "13800010007");
  endPayments(page, "accept");
  await openSample(page, "SetupCollectionVehListView");
  await button(page, "删除关注车").tap();
  await button(page, "删除特A4F037").tap();
  await button(page, "确定").tap();
  await expect(page.getByText("特A4F037")).toHaveCount(0);
  await openDecision(page, seenByCamera(16, "08:25", { hphm: "特A4F037" }));
  await button(page, "下一步").tap();
  await expect(page.getByText("交易成功")).toBeVisible();
});
