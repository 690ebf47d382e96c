import type { Page } from "@playwright/test";
import { addressOf, expect, test } from "../app";
import { logIn, nextCall } from "../server";

/** Before the app opens: the phone has no room for another character. */
const fillPhone = (page: Page) =>
  page.addInitScript(() => {
    if (origin === "null" || localStorage.others) return;
    let others = "";
    for (let size = 2 ** 22; size >= 1; size /= 2) {
      try {
        localStorage.others = others + "x".repeat(size);
        others = localStorage.others;
      } catch {
        // That was too much
      }
    }
  });

test("on a full phone films, quotes and offers stand there, and a film that was saved stays saved", async ({
  page,
}) => {
  await logIn(page);
  await fillPhone(page);
  await page.goto(addressOf("SetupBaspMainView"));
  const film = page.getByRole("group", { name: "08:05:12" });
  await film.getByRole("button", { name: "下载" }).tap();
  await expect(film.getByRole("img", { name: "已保存" })).toBeVisible();
  await expect(page.getByRole("group", { name: /^20\d\d-/ })).toHaveCount(12);

  await page.goto(addressOf("SetupQuotedHistoryView"));
  await expect(page.getByText("详情>>")).toHaveCount(10);
  await page.goto(addressOf("SetupAutoInsuranceServeView"));
  await expect(page.getByText("客户经理周明澜给您发来车险报价，合计3570元")).toBeVisible();
});

test("a photo that was not sent outlives a restart, also where a thousand snapshots have filled the phone", async ({
  page,
}) => {
  await logIn(page);
  await page.addInitScript(() => {
    const key = '8MiravEventPointInfo35.{"events":[]}';
    if (origin === "null" || localStorage[key]) return;
    const snapshot = (_: unknown, i: number) => ({ smallPic: "x".repeat(4900), id: `${i}`, eventtime: `${1e12 - i}` });
    for (let length = 1200; !localStorage[key]; length--) {
      try {
        localStorage[key] = JSON.stringify({ events: Array.from({ length }, snapshot) });
      } catch {
        // One less
      }
    }
  });
  await page.goto(addressOf("SetupInsuranceChatView"));
  await page.getByRole("button", { name: "更多", exact: true }).tap();
  await nextCall(page, { method: "sendMessage", reply: { status: 500, text: "" } });
  await page.getByRole("button", { name: "图片" }).tap();
  await page.getByRole("button", { name: "拍照" }).tap();
  const sendAgain = page.getByRole("button", { name: "重新发送" });
  await expect(sendAgain).toBeVisible();
  await page.reload();
  await sendAgain.tap();
  await expect(sendAgain).toHaveCount(0);
  await expect(page.getByRole("button", { name: "照片" }).last().locator("img")).toHaveAttribute("src", /^data:/);
  const left = await page.evaluate(
    () => JSON.parse(localStorage['8MiravEventPointInfo35.{"events":[]}']).events.length,
  );
  expect(left).toBeGreaterThan(900);
});
