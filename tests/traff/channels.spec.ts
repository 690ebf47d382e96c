import type { Page } from "@playwright/test";
import { addressOf, expect, swipe, test } from "../app";
import { untilOpen } from "../openSample";
import { logIn, nextCall, untilAnswered } from "../server";

const bubbles = (page: Page) => page.locator(".messageDialog_panel_left, .messageDialog_panel_right");

const pullPastEnd = (page: Page) => swipe(page, [200, 600], [200, 350]);

async function ask(page: Page, question: string) {
  await page.getByLabel("您的问题").fill(question);
  await page.getByRole("button", { name: "发送" }).tap();
}

test("a question in a channel has its reply at the next pull; one with little pictures stays in its field", async ({
  page,
}) => {
  await logIn(page);
  await page.goto(addressOf("SetupClwzServingMainView"));
  await expect(page.getByText("特A8K356在滨江东路云桥路口").last()).toBeInViewport();
  await page.getByRole("button", { name: "输入文字" }).tap();
  await ask(page, "罚款多少😀");
  await expect(page.getByText("请不要输入表情")).toBeVisible();
  await expect(page.getByLabel("您的问题")).toHaveValue("罚款多少😀");
  await ask(page, "我的车还有几笔罚款没交？");
  await expect(bubbles(page).last()).toHaveText("我的车还有几笔罚款没交？");
  await untilAnswered(page);
  await pullPastEnd(page);
  await expect(bubbles(page).last()).toContainText("有3笔未处理的违法");
});

test("when the first answer fails, the channel shows what the phone holds, and a pull asks again", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getUadviseComments", reply: { status: 500, text: "" } });
  await page.goto(addressOf("SetupClwzServingMainView"));
  await expect(page.getByText("特A8K356在滨江东路云桥路口").last()).toBeInViewport();
  await expect(bubbles(page)).toHaveCount(0);
  await untilOpen(page);
  await pullPastEnd(page);
  await expect(bubbles(page)).toHaveCount(2);
});

test("who has no licence finds the way to register it in its channel", async ({ page }) => {
  await logIn(page, "13800010001");
  await page.goto(addressOf("SetupJszServingMainView"));
  await expect(page.getByRole("button", { name: "驾驶证信息" })).toBeDisabled();
  await page.getByRole("button", { name: /您还未登记驾驶证/ }).tap();
  await expect(page).toHaveURL(addressOf("SetupModifyLicenseAndArchivesView"));
});
