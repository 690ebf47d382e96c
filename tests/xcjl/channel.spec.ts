import type { Page } from "@playwright/test";
import { addressOf, expect, swipe, test } from "../app";
import { untilOpen, untilQuiet } from "../openSample";
import { answerQuestions, logIn, nextCall, waitingOrders } from "../server";

const bubbles = (page: Page) => page.locator(".messageDialog_panel_left, .messageDialog_panel_right");

async function ask(page: Page, question: string) {
  await page.getByRole("button", { name: "输入文字" }).tap();
  await page.getByLabel("您的问题").fill(question);
  await page.getByRole("button", { name: "发送" }).tap();
  await expect(bubbles(page).last()).toHaveText(question);
}

test("the channel shows news, also older ones, a question and its reply", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupXcjlServingMainView"));
  await expect(page.getByText("Miravin智能后视镜开始预订")).toBeVisible();
  const older = page.getByText("一段视频，帮他找回了公道");
  await expect(older).toHaveCount(0);
  await nextCall(page, { method: "getServiceNewsCards", reply: { status: 500, text: "" } });
  await page.getByRole("button", { name: "查看更多" }).tap();
  await page.getByRole("button", { name: "加载失败，点击重试" }).tap();
  await expect(older).toHaveCount(1);

  await ask(page, "录像能保存多久？");
  await answerQuestions(page, "保存在手机里的录像一直都在。");
  await page.waitForTimeout(500);
  await swipe(page, [200, 600], [200, 350]);
  await expect(bubbles(page).last()).toContainText("一直都在");
});

test("the way back from an article leads to a channel that has no older news, as before", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupXcjlServingMainView"));
  const more = page.getByRole("button", { name: "查看更多" });
  await expect(more).toBeVisible();
  await untilQuiet(page);
  while (await more.isVisible()) {
    await more.tap();
    await untilQuiet(page);
  }
  await page.getByText("查看全文").first().tap();
  await expect(page).toHaveURL(addressOf("SetupNewsDetailView"));
  await untilOpen(page);
  await page.goBack();
  await expect(page.getByText("查看全文").first()).toBeVisible();
  await expect(more).toBeHidden();
});

test("a reply that can't be fetched comes with the next visit, without a pull", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupXcjlServingMainView"));
  await ask(page, "录像能保存多久？");
  await answerQuestions(page, "保存在手机里的录像一直都在。");
  await nextCall(page, { method: "getComments1", reply: { status: 500, text: "" } });
  await page.reload();
  await expect.poll(() => waitingOrders(page)).toBe(0);
  await expect(bubbles(page)).toHaveText(["录像能保存多久？"]);
  await page.reload();
  await expect(bubbles(page)).toHaveText(["录像能保存多久？", "保存在手机里的录像一直都在。"]);
});
