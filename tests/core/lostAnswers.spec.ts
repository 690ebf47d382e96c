// The server did what it was asked for, but its answer got lost: who tries again has done it once, and reads so.
import type { Page } from "@playwright/test";
import type * as preOrders from "../../mobile/client/preorder/preOrder";
import { PreordersQueryResponse } from "../../mobile/shared/model/preorders/PreordersQueryResponse";
import type { VOlinePay } from "../../mobile/shared/model/VOlinePay";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { addressOf, expect, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { callServer, logIn, nextCall } from "../server";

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

for (const [what, phoneNo, open, label, done, before] of [
  ["fine", "13800010086", openFine, "银联手机支付", "交易成功", "SetupQueryPunishBookView"],
  ["toll", "13800010086", openToll, "下一步", "业务办理成功！", "SetupQueryContributeView"],
  ["deposit", "13800010006", openDeposit, "支付", "交易成功", "SetupPreOrderPayView"],
] as const)
  test(`a ${what} is paid once`, async ({ page }) => {
    await logIn(page, phoneNo);
    let payments = 0;
    page.on("dialog", (dialog) => {
      payments++;
      dialog.accept();
    });
    await open(page);
    for (const method of ["doPay", "getPayResult"]) await nextCall(page, { method, lost: true });
    await button(page, label).tap();
    await button(page, "确定").tap();
    await button(page, label).tap();
    await expect(page.getByText("请勿重复缴纳")).toBeVisible();
    await button(page, "重试").tap();
    await expect(page.getByText(done)).toBeVisible();
    expect(payments).toBe(1);
    const newest = (await callServer(page, UserRemoteService, "getUserBusiness", 0, 2)) as VOlinePay[];
    expect(newest.filter(({ tradeTime }) => Date.now() - Number(tradeTime) < 60_000)).toHaveLength(1);
    await untilOpen(page);
    await page.goBack();
    await expect(page).toHaveURL(addressOf(before));
  });
