import type { Page } from "@playwright/test";
import { addressOf, expect, setPhone, tapTwice, test } from "../app";
import { untilOpen } from "../openSample";
import { holdAnswers, logIn, nextCall, tell } from "../server";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const thumbnails = (page: Page) => page.getByRole("button", { name: /，第\d+张$/ });

async function openType(page: Page, name: string) {
  await page.goto(addressOf("SetupMiravSspListView"));
  await button(page, name).tap();
  await untilOpen(page);
}

test("an owner looks through his snapshots, deletes one, and finds the others as he left them", async ({ page }) => {
  await logIn(page);
  await openType(page, "拥堵");
  await expect(thumbnails(page)).toHaveCount(18);
  await button(page, "查看更多").tap();
  await expect(thumbnails(page)).toHaveCount(36);
  await button(page, "查看更多").tap();
  await expect(thumbnails(page)).toHaveCount(40);

  const calls: string[] = [];
  page.on("request", (request) => request.url().endsWith("/xcjl") && calls.push(request.url()));
  await button(page, "拥堵，第30张").tap();
  await expect(page.getByText(/滨江|路|街|道/).first()).toBeVisible();
  await button(page, "删除").tap();
  await tapTwice(page, button(page, "确定"));
  await expect(thumbnails(page)).toHaveCount(39);
  await expect(button(page, "拥堵，第30张")).toBeInViewport();
  expect(calls).toHaveLength(1);

  await openType(page, "拥堵");
  await expect(thumbnails(page)).toHaveCount(39);
});

test("who can't be told of his snapshots reads that, not that he has none", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getUserMiravSspImage", reply: { status: 500, text: "" } });
  await openType(page, "违停");
  await expect(page.getByText(/您未使用过/)).toHaveCount(0);
  await page
    .getByRole("button", { name: /重试|重新加载|刷新/ })
    .first()
    .tap();
  await expect(thumbnails(page)).toHaveCount(5);
});

test("a snapshot that the server doesn't delete stays", async ({ page }) => {
  await logIn(page);
  await openType(page, "违停");
  await button(page, "违停，第1张").tap();
  await nextCall(page, { method: "delUserMiravSspImage", reply: { status: 500, text: "" } });
  await button(page, "删除").tap();
  await button(page, "确定").tap();
  await button(page, "确定").tap();
  await button(page, "返回").tap();
  await expect(thumbnails(page)).toHaveCount(5);
});

test("the map shows the newest snapshot, and its mark opens it", async ({ page }) => {
  await logIn(page);
  await openType(page, "违停");
  await expect(thumbnails(page)).toHaveCount(5);
  await button(page, "随手拍").tap();
  await button(page, "地图").tap();
  await page.getByRole("button", { name: "违停照片" }).first().tap();
  await expect(button(page, "全屏查看")).toBeVisible();
  await expect(page.getByRole("heading", { name: /^违停/ })).toBeVisible();
});

test("a snapshot that goes while its owner looks elsewhere leaves the list, and no way leads to it again", async ({
  page,
}) => {
  await logIn(page);
  await openType(page, "违停");
  await button(page, "违停，第1张").tap();
  await nextCall(page, { method: "delUserMiravSspImage", delay: 3 });
  await button(page, "删除").tap();
  await button(page, "确定").tap();
  await page.keyboard.press("Escape");
  await button(page, "返回").tap();
  await expect(thumbnails(page)).toHaveCount(5);
  await expect(thumbnails(page)).toHaveCount(4);
  await page.goForward();
  await expect(button(page, "美景")).toBeVisible();
});

test("who opens a snapshot before the newest has come finds that in the list when he is back", async ({ page }) => {
  await logIn(page);
  await openType(page, "违停");
  await expect(thumbnails(page)).toHaveCount(5);
  const shot = { picture: "AAAA", thumbnail: "AAAA", lng: 110, lat: 30, heading: 0 };
  await tell(page, "takeSnapshot", { serial: "900100000481266", type: 4, ...shot });
  await button(page, "随手拍").tap();
  const letCome = await holdAnswers(page, "getUserMiravSspImage");
  await button(page, "违停").tap();
  await button(page, "违停，第1张").tap();
  await button(page, "返回").tap();
  await expect(thumbnails(page)).toHaveCount(5);
  letCome();
  await expect(thumbnails(page)).toHaveCount(6);
});

test("the newest snapshots come once the network is back, also for who has looked at one meanwhile", async ({
  page,
}) => {
  await logIn(page);
  await openType(page, "违停");
  await expect(thumbnails(page)).toHaveCount(5);
  await button(page, "随手拍").tap();
  const shot = { picture: "AAAA", thumbnail: "AAAA", lng: 110, lat: 30, heading: 0 };
  await tell(page, "takeSnapshot", { serial: "900100000481266", type: 4, ...shot });
  await setPhone(page, { network: false });
  await button(page, "违停").tap();
  await button(page, "违停，第1张").tap();
  await button(page, "返回").tap();
  await expect(thumbnails(page)).toHaveCount(5);
  await setPhone(page, { network: true });
  await expect(thumbnails(page)).toHaveCount(6);
});

test("a question from before the network went doesn't end the search for the newest snapshots", async ({ page }) => {
  await logIn(page);
  await openType(page, "违停");
  await expect(thumbnails(page)).toHaveCount(5);
  await button(page, "随手拍").tap();
  const shoot = () => {
    const shot = { picture: "AAAA", thumbnail: "AAAA", lng: 110, lat: 30, heading: 0 };
    return tell(page, "takeSnapshot", { serial: "900100000481266", type: 4, ...shot });
  };
  await shoot();
  const letCome = await holdAnswers(page, "getUserMiravSspImage");
  await button(page, "违停").tap();
  await setPhone(page, { network: false });
  await setPhone(page, { network: true });
  await page.waitForTimeout(1100); // The mirror counts in seconds
  await shoot();
  await nextCall(page, { method: "getUserMiravSspImage", reply: { status: 500, text: "" } });
  letCome();
  await expect(thumbnails(page)).toHaveCount(7);
});
