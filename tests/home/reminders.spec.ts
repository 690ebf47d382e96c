import type { Page } from "@playwright/test";
import { addressOf, expect, swipe, test } from "../app";
import { untilOpen } from "../openSample";
import { logIn, nextCall, sendNews } from "../server";

const group = (page: Page, name: string) => page.locator(".home_SelectWidgetList button", { hasText: name });

const cards = (page: Page) => page.getByRole("article");

async function openReminders(page: Page, phoneNo?: string) {
  await logIn(page, phoneNo);
  await page.goto(addressOf("SetupRemindView"));
  await untilOpen(page);
}

async function openGroup(page: Page, name: string) {
  await group(page, name).tap();
  await expect(page.getByRole("heading", { name: "服务提醒" })).toBeVisible();
  await untilOpen(page);
}

const pull = (page: Page) => swipe(page, [200, 200], [200, 450]);

async function remove(page: Page) {
  await cards(page).last().getByRole("button", { name: "删除" }).tap();
  await page.getByRole("button", { name: "确定" }).tap();
}

test("a new fine comes with a pull, and once it was read here it is new nowhere", async ({ page }) => {
  await openReminders(page);
  await expect(group(page, "交通违法").getByRole("img")).toHaveText("2");
  await sendNews(page, "clwz");
  await pull(page);
  await expect(page.getByText("有1条新增信息")).toBeVisible();
  await expect(group(page, "交通违法").getByRole("img")).toHaveText("3");
  await openGroup(page, "交通违法");
  await expect(cards(page).last()).toBeInViewport();
  await cards(page).last().getByRole("button", { name: "分享" }).tap();
  await expect(page.getByText("微信")).toBeVisible();
  await page.goBack();
  await expect(group(page, "交通违法").getByRole("img")).toBeHidden();
  // Behind the tile there are still the news
  await page.goto(addressOf("SetupHomeView"));
  await expect(page.locator("button", { hasText: "车辆违章" }).getByRole("img")).toHaveText("2");
});

test("what was read long ago comes five by five, and after a failure at the next try", async ({ page }) => {
  await openReminders(page);
  await openGroup(page, "交通违法");
  const count = await cards(page).count();
  const more = page.getByRole("button", { name: "查看更多" });
  await more.press("Enter");
  await expect(cards(page)).toHaveCount(count + 5);
  await nextCall(page, { method: "getPushMessage", reply: { status: 500, text: "" } });
  await more.press("Enter");
  await page.getByRole("button", { name: "加载失败，点击重试" }).press("Enter");
  await expect(cards(page)).toHaveCount(count + 10);
});

test("the last reminder of a group leads back, one that could not be deleted stays", async ({ page }) => {
  await openReminders(page, "13800010002");
  await openGroup(page, "其他");
  await nextCall(page, { method: "updateMessageReadStatus", reply: { status: 500, text: "" } });
  await remove(page);
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(cards(page)).toHaveCount(1);
  await remove(page);
  await expect(page.getByText("无更多消息，返回上一层...")).toBeVisible();
  await expect(page.getByText("暂无信息，请稍后刷新")).toBeVisible();
});

test("one group needs a tap on it: a reload leads to all groups", async ({ page }) => {
  await openReminders(page);
  await openGroup(page, "机动车");
  await page.reload();
  await expect(group(page, "机动车")).toBeVisible();
});

test("at midnight the times in an open list are those of the day before", async ({ page, clock }) => {
  await openReminders(page);
  const time = group(page, "交通违法").getByText(/\d\d:\d\d$/);
  const today = await time.innerText();
  await clock.fastForward("24:00:00");
  await expect(time).not.toHaveText(today);
});
