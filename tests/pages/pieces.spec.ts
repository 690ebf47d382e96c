import type { Locator, Page } from "@playwright/test";
import { expect, swipe, test } from "../app";
import { findFaults } from "../findFaults";

/** What the page shows below a caption, in the middle of the display. */
async function open(page: Page, caption: string | RegExp) {
  await page.goto("/device/pieces");
  const state = page.locator(".states > *", { has: page.getByRole("heading", { name: caption }) }).locator(".state");
  await state.evaluate((element) => element.scrollIntoView({ block: "center" }));
  return state;
}

/** Moves a finger from the middle of something. */
async function drag(target: Locator, [x, y]: [x: number, y: number]) {
  await target.tap({ trial: true }); // waits until it stands still
  const { x: left, y: top, width, height } = (await target.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const start = [left + width / 2, top + height / 2] as const;
  await swipe(target.page(), [...start], [start[0] + x, start[1] + y]);
}

test("a screen reader finds its way on all pieces, and none is wider than a small phone", async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto("/device/pieces");
  await expect(page.getByText("第20条").first()).toBeVisible();
  expect(await findFaults(page)).toEqual([]);

  await page.evaluate(() => {
    document.documentElement.style.fontSize = "150%";
  });
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
});

test("a list comes page by page, outlives a failure, and begins anew with a pull", async ({ page }) => {
  const list = await open(page, /pages of 20/);
  const rows = list.getByRole("button", { name: "条" });
  await expect(rows).toHaveCount(20);
  await list.getByRole("button", { name: "查看更多" }).tap();
  await list.getByRole("button", { name: "加载失败，点击重试" }).tap();
  await expect(rows).toHaveCount(40);
  await list.locator(".ui-scroll").evaluate((element) => element.scrollTo(0, element.scrollHeight));
  await drag(list, [0, -200]);
  await expect(rows).toHaveCount(45);
  await expect(list.getByText("没有更多的记录")).toBeVisible();
  await list.locator(".ui-scroll").evaluate((element) => element.scrollTo(0, 0));
  await drag(list, [0, 200]);
  await expect(rows).toHaveCount(20);
  await expect(list.getByText("更新")).toBeHidden();
});

test("older rows come in above without moving what is being read", async ({ page }) => {
  const list = await open(page, /The newest last/);
  const read = list.getByRole("button", { name: "第20条" });
  await expect(list.getByRole("button", { name: "第1条" })).toBeInViewport();
  await list.locator(".ui-scroll").evaluate((element) => element.scrollTo(0, 0));
  // Fails once
  await drag(list, [0, 200]);
  await expect(list.getByRole("button", { name: "加载失败，点击重试" })).toBeVisible();
  const before = await read.boundingBox();
  await drag(list, [0, 200]);
  await expect(list.getByRole("button", { name: "第40条" })).toBeAttached();
  await expect.poll(async () => (await read.boundingBox())?.y).toBeCloseTo(before?.y ?? 0, 0);
});

test("who comes back to a list finds its rows and his place", async ({ page }) => {
  const list = await open(page, /come back to/);
  await expect(list.getByRole("button", { name: "第25条" })).toBeInViewport();
  await list.getByRole("button", { name: "查看更多" }).press("Enter");
  await expect(list.getByRole("button", { name: "第45条" })).toBeAttached();
  await list.getByRole("button", { name: "刷新" }).press("Enter");
  await expect(list.getByRole("button", { name: "条" })).toHaveCount(20);
  await expect(list.getByRole("button", { name: "第1条" })).toBeInViewport();
});

test("a row opens to the left, a tap closes it, and its button deletes when that is meant", async ({ page }) => {
  const list = await open(page, /Opens to the left/);
  const row = list.getByText("南汀银行");
  const button = list.getByRole("button", { name: "删除" }).first();
  await expect(button).not.toBeInViewport();
  await drag(row, [-120, 0]);
  await expect(button).toBeInViewport({ ratio: 1 });
  await row.tap();
  await expect(button).not.toBeInViewport();

  await button.focus();
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "取消" }).tap();
  await button.focus();
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(row).toBeHidden();
});
