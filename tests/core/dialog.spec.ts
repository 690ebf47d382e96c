import type { Page } from "@playwright/test";
import { addressOf, expect, test } from "../app";
import { serveSample } from "../samplePage";

serveSample("/dialog", "core/sampleDialog.ts");

test.beforeEach(async ({ page }) => {
  await page.goto(`/dialog${addressOf("SetupAdviseView").slice(1)}`);
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
});

const box = (page: Page) => page.getByRole("alertdialog");

for (const [how, close, heard] of [
  ["its button", (page) => page.getByRole("button", { name: "确定" }).tap(), ["ok", "closed"]],
  ["the back key", (page) => page.keyboard.press("Escape"), ["closed"]],
  ["another box", (page) => page.evaluate(() => MessageDialog.alert("又一个")), ["closed"]],
] as [string, (page: Page) => Promise<unknown>, string[]][]) {
  test(`who listens hears that a message was closed by ${how}`, async ({ page }) => {
    await page.evaluate(() => {
      globalThis.heard = [];
      MessageDialog.alert("解绑成功", () => heard.push("ok"), { onClose: () => heard.push("closed") });
    });
    await expect(box(page)).toBeVisible();
    await close(page);
    await expect.poll(() => page.evaluate(() => heard)).toEqual(heard);
  });
}

test("a message without buttons goes by itself, and leads on from there", async ({ page, clock }) => {
  await page.evaluate(() =>
    MessageDialog.notice("无更多消息，返回上一层...", { ms: 2000, onClose: () => MessageDialog.alert("上一层") }),
  );
  await clock.runFor(1500);
  await expect(box(page)).toHaveText("无更多消息，返回上一层...");
  await clock.runFor(600);
  await expect(page.getByRole("button", { name: "确定" })).toBeVisible();
});

test("who can't pay in the web edition is led to the app, or back", async ({ page }) => {
  const opened = page.context().waitForEvent("page");
  await page.evaluate(() => showWebEditionNotice());
  await page.getByRole("button", { name: "确定" }).tap();
  await opened;
  await page.evaluate(() => showWebEditionNotice());
  await page.getByRole("button", { name: "取消" }).tap();
  await expect(page).toHaveURL(/SetupPreLoginView/);
});

declare global {
  var MessageDialog: typeof import("../../mobile/client/core/ui/MessageDialog");
  var showWebEditionNotice: typeof import("../../mobile/client/pay/showWebEditionNotice").showWebEditionNotice;
  var heard: string[];
}
