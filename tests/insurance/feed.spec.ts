import type { Page } from "@playwright/test";
import { addressOf, expect, submitLogin, swipe, takePictures, test } from "../app";
import { untilOpen } from "../openSample";
import { logIn, nextCall, sendNews, waitingOrders } from "../server";

const items = (page: Page) => page.locator(".autoInsuranceserve_car");
const last = (page: Page) => items(page).last();
const openFeed = (page: Page) => page.getByRole("button", { name: "车辆保险" }).tap();
const pullPastEnd = (page: Page) => swipe(page, [200, 600], [200, 350]);

test("what the manager has sent stands in the feed, as it was left for an offer, and a pull brings more", async ({
  page,
}) => {
  await logIn(page);
  await page.goto("/");
  await openFeed(page);
  await untilOpen(page);
  await expect(last(page)).toHaveText(/客户经理周明澜给您发来车险报价，合计3570元/);
  await expect(page.getByText("自己修可能比来年保费上涨更省")).toBeVisible();
  await expect(page.getByRole("button", { name: "客户经理" }).getByRole("img", { name: "有新消息" })).toBeVisible();
  await takePictures(page, "insuranceFeed");
  await page.getByRole("button", { name: "查看更多" }).tap();
  await page.getByRole("button", { name: "查看更多" }).tap();
  await expect(items(page)).toHaveCount(23);

  await nextCall(page, { method: "getStoreServiceList", reply: { status: 500, text: "" } });
  await items(page).filter({ hasText: "雨季换雨刮" }).tap();
  await expect(page.getByText("免费换一对雨刮")).toBeVisible();
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(items(page)).toHaveCount(23);
  await expect(items(page).filter({ hasText: "雨季换雨刮" })).toBeInViewport();
  expect(await waitingOrders(page)).toBe(1); // it has asked for nothing

  await sendNews(page, "clbx_close");
  await last(page).scrollIntoViewIfNeeded();
  await page.getByRole("button", { name: "刷新" }).press("Enter"); // fails
  await expect.poll(() => waitingOrders(page)).toBe(0);
  await expect(items(page)).toHaveCount(23);
  await pullPastEnd(page);
  await expect(last(page)).toHaveText(/续保送全车检查/);
  await expect(items(page)).toHaveCount(24);

  // From elsewhere he comes back to what is new
  await page.getByRole("button", { name: "附近" }).tap();
  await untilOpen(page);
  await sendNews(page, "clbx_close");
  await page.getByRole("button", { name: "车辆保险" }).tap();
  await expect(items(page).filter({ hasText: "续保送全车检查" })).toHaveCount(2);
  await expect(last(page)).toBeInViewport();
});

test("who has no manager finds one from here, and then reads his offers", async ({ page }) => {
  await logIn(page, "13800010001");
  await page.goto(addressOf("SetupAutoInsuranceServeView"));
  await expect(page.getByText("亲，绑定客户经理后才能接收门店服务信息。")).toBeVisible();
  await takePictures(page, "insuranceFeedWithoutManager");
  await page.getByRole("button", { name: "查看附近客户经理" }).tap();
  await page.getByRole("button", { name: "杜若溪" }).first().tap();
  await page.getByRole("button", { name: "绑定" }).tap();
  await expect(page.getByRole("button", { name: "解绑" })).toBeVisible();
  await page.getByRole("button", { name: "返回" }).tap();
  await page.getByRole("button", { name: "车辆保险" }).tap();
  await expect(last(page)).toHaveText(/追尾事故当场定损/);
});

test("a manager near by who has written to a resident is found by his card, until she reads it", async ({ page }) => {
  await logIn(page, "13800010004");
  await page.goto(addressOf("SetupAutoInsuranceServeView"));
  const nearby = page.getByRole("button", { name: "附近 有新消息" });
  await nearby.tap();
  const writer = page.getByRole("button", { name: /，有新消息$/ });
  await expect(writer).toHaveCount(1);
  await takePictures(page, "insuranceWriter");
  await writer.tap();
  await expect(page.getByText("我是云桥财险的田小满")).toBeVisible();
  await page.goBack();
  await expect(page.getByRole("button", { name: "发消息给田小满" })).toBeVisible();
  await expect(writer).toHaveCount(0);
});

test("a question that meets an expired login stands there again after the next one", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await openFeed(page);
  await page.getByRole("button", { name: "输入文字" }).tap();
  const send = page.getByRole("button", { name: "发送" });
  await send.tap();
  await expect(page.getByRole("alertdialog")).toHaveText(/^\s*提交内容不能为空\s*确定/);
  await page.getByRole("button", { name: "确定" }).tap();
  await page.getByLabel("您的问题").fill("可以分期吗？");
  await nextCall(page, { method: "advise", refusal: { code: "M-01" } });
  await send.tap();
  await page.getByRole("button", { name: "登录" }).tap();
  await submitLogin(page, "13800010086");
  await openFeed(page);
  await expect(page.getByLabel("您的问题")).toHaveValue("可以分期吗？");
});
