// The server did what it was asked for, but its answer got lost: who tries again has done it once, and reads so.
import type { Page } from "@playwright/test";
import type * as roadEvents from "../../mobile/client/location/roadEvents";
import type * as preOrders from "../../mobile/client/preorder/preOrder";
import type { AllRoadInfo } from "../../mobile/shared/model/AllRoadInfo";
import { Address } from "../../mobile/shared/model/baidu/Address";
import { EventPointReleaseInfo } from "../../mobile/shared/model/EventPointReleaseInfo";
import { PreordersQueryResponse } from "../../mobile/shared/model/preorders/PreordersQueryResponse";
import type { VOlinePay } from "../../mobile/shared/model/VOlinePay";
import { TraffRemoteService } from "../../mobile/shared/TraffRemoteService";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { city } from "../../platform/map/city/city";
import { past } from "../../server/cityTime";
import { addressOf, expect, test } from "../app";
import { changeUser } from "../changeUser";
import { openSample, untilOpen } from "../openSample";
import { callServer, logIn, nextCall, stateOf } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

async function openFine(page: Page) {
  await openSample(page, "SetupQueryPunishBookView");
  await page.getByLabel("决定书编号").fill("900101190000417");
  await page.getByLabel("驾驶证后4位").fill("0011");
  await button(page, "查询办理").tap();
  await expect(page).toHaveURL(addressOf("SetupPunishBookPayView"));
  await untilOpen(page);
}

async function openToll(page: Page) {
  await openSample(page, "SetupEtcPayView");
  await page.getByLabel("预存金额").fill("250");
}

async function openDeposit(page: Page) {
  const buyer = { name: "沈禾", phone: "13800010006", hphm: "特A2H619" };
  const preOrder = PreordersQueryResponse.of({ preordermoney: 50000, ...buyer });
  await openSample<typeof preOrders>(page, "SetupPreOrderPayView", { preOrder });
}

for (const [what, phoneNo, open, label, done, before, moment] of [
  ["fine", "13800010086", openFine, "银联手机支付", "交易成功", "SetupQueryPunishBookView", { broken: true }],
  ["toll", "13800010086", openToll, "下一步", "业务办理成功！", "SetupQueryContributeView", { lost: true }],
  ["deposit", "13800010006", openDeposit, "支付", "交易成功", "SetupPreOrderPayView", { lost: true }],
] as const)
  test(`a ${what} is paid once`, async ({ page }) => {
    const start = Date.now();
    await logIn(page, phoneNo);
    let payments = 0;
    page.on("dialog", (dialog) => {
      payments++;
      dialog.accept();
    });
    await open(page);
    for (const method of ["doPay", "getPayResult"]) await nextCall(page, { method, ...moment });
    await button(page, label).tap();
    await button(page, "确定").tap();
    await button(page, label).tap();
    await expect(page.getByText("请勿重复缴纳")).toBeVisible();
    await button(page, "重试").tap();
    await expect(page.getByText(done)).toBeVisible();
    expect(payments).toBe(1);
    const newest = (await callServer(page, UserRemoteService, "getUserBusiness", 0, 2)) as VOlinePay[];
    expect(newest.filter(({ tradeTime }) => Number(tradeTime) >= start)).toHaveLength(1);
    await untilOpen(page);
    await page.goBack();
    await expect(page).toHaveURL(addressOf(before));
  });

/** What happens on the city's roads, as everybody sees it. */
async function eventsOf(page: Page) {
  const districts = city.districts.map(({ name }) => Address.of({ district: name }));
  const areas = (await callServer(page, TraffRemoteService, "getAllRoadLineInfo", districts, "")) as AllRoadInfo[];
  return areas.flatMap(({ events }) => events ?? []) as EventPointReleaseInfo[];
}

/** Those that the desk shows, of the time of the sample. */
async function reportsOf(page: Page) {
  const { parkingReports = [] } = (await stateOf(page)) as { parkingReports?: { time: string }[] };
  return parkingReports.filter(({ time }) => time === past(0, "10:20"));
}

async function tryAgain(page: Page) {
  await expect(page.getByText("提交失败")).toBeVisible();
  await button(page, "确定").tap();
}

async function logOutAndIn(page: Page) {
  await expect.poll(() => reportsOf(page)).toHaveLength(1);
  await changeUser(page, "13800010086");
  await page.goto(addressOf("SetupPwtView"));
}

for (const [what, loseAnswer, comeBack] of [
  [
    "whose report's answer gets lost",
    (page: Page) => nextCall(page, { method: "ssp/uploadData", lost: true }),
    tryAgain,
  ],
  [
    "whose report's answer breaks off",
    (page: Page) => nextCall(page, { method: "ssp/uploadData", broken: true }),
    tryAgain,
  ],
  [
    "whose reporter has logged out before the answer",
    (page: Page) => page.route("**/ssp/uploadData", async (route) => void (await route.fetch()), { times: 1 }),
    logOutAndIn,
  ],
] as const)
  test(`a parked car ${what} is reported once, and the form is empty`, async ({ page }) => {
    await logIn(page);
    await openSample(page, "SetupPwtView");
    await loseAnswer(page);
    await button(page, "提交").tap();
    await comeBack(page);
    await button(page, "提交").tap();
    await expect(page.getByText("举报成功")).toBeVisible();
    expect(await reportsOf(page)).toHaveLength(1);
    await untilOpen(page);
    await page.goBack();
    await expect(button(page, "拍摄车前全景")).toBeVisible();
  });

test("an accident stands once on everybody's map, and earns its points once", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupRoadSpeedView"));
  const { length } = await eventsOf(page);
  const report = async () => {
    await button(page, "上报路况").tap();
    await page.getByRole("group", { name: "上报路况" }).getByRole("button", { name: "事故" }).tap();
    await button(page, "直接报料").tap();
  };
  await nextCall(page, { method: "qorvmobile/uploaddata", lost: true });
  await report();
  await expect(page.getByText("网络不给力，请检查您的网络")).toBeVisible();
  await button(page, "确定").tap();
  await button(page, "关闭").tap();
  // The next try comes later than the first
  await page.waitForTimeout(1000);
  await report();
  await expect(page.getByText("感谢你的热心")).toBeVisible();
  await expect(page.getByRole("dialog")).toBeHidden();
  expect(await eventsOf(page)).toHaveLength(length + 1);
  expect(await stateOf(page)).toMatchObject({ experience: { points: 50 } });
});

test("a comment stands once below its event, also when its writer was away meanwhile", async ({ page }) => {
  await logIn(page);
  const [event = new EventPointReleaseInfo()] = await eventsOf(page);
  await openSample<typeof roadEvents>(page, "SetupStatusTucaoView", { commentedEvent: { event, comments: [] } });
  const words = page.getByPlaceholder("我来说两句");
  await words.fill("桥上也堵");
  await nextCall(page, { method: "saveXclkComment", lost: true });
  await button(page, "发送").tap();
  await button(page, "确定").tap();
  await openSample(page, "SetupSampleView");
  await page.goBack();
  await expect(words).toHaveValue("桥上也堵");
  const comment = page.locator(".tucao", { hasText: "桥上也堵" });
  await expect(comment).toHaveCount(1);
  await button(page, "发送").tap();
  await expect(page.getByText("吐槽成功")).toBeVisible();
  await expect(words).toHaveValue("");
  await expect(comment).toHaveCount(1);
});
