// A finger that isn't sure of its first tap: the second one is meant for nothing else.
import type { Page } from "@playwright/test";
import { addressOf, expect, tapTwice, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { logIn } from "../server";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });

test("what closes a pop-up never acts on the page below", async ({ page, clock }) => {
  await logIn(page);
  for (const [view, open, close] of [
    ["SetupUserSettingView", () => button(page, "头像").tap(), "关闭"],
    ["SetupJBListView", () => button(page, "查看第2张照片").first().tap(), "关闭"],
    ["SetupHomeView", () => page.keyboard.press("ContextMenu"), "返回应用"],
  ] as const) {
    await openSample(page, view);
    await open();
    await tapTwice(page, button(page, close), clock);
    await page.waitForTimeout(800);
    await expect(page).toHaveURL(addressOf(view));
  }
});

test("a button that means the opposite at once is tapped once", async ({ page, clock }) => {
  await page.addInitScript(() => {
    localStorage['GuideView.{"views":[]}'] ??= '{"views":["SetupRoadVideoHomeView","SetupRoadPicInfoView"]}';
  });
  await page.goto(addressOf("SetupRoadVideoHomeView"));
  await page.getByText("云桥区", { exact: true }).tap();
  await button(page, "Oskelbrug(").tap();
  await untilOpen(page);
  await tapTwice(page, button(page, "收藏到第1格"), clock);
  await expect(button(page, /^删除Oskelbrug/)).toBeVisible();
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
  await tapTwice(page, button(page, "视频"), clock);
  await page.waitForTimeout(500);
  await expect(button(page, "图片")).toBeVisible();
});
