import type { Page } from "@playwright/test";
import { addressOf, expect, pressBack, setPhone, swipe, takePictures, tapTwice, test } from "../app";
import { openSample } from "../openSample";
import { logIn, nextCall } from "../server";

const films = (page: Page) => page.getByRole("group", { name: /^20\d\d-/ });
const film = (page: Page, time: string) => page.getByRole("group", { name: time });
const player = (page: Page) => page.getByRole("group", { name: "行车录像" });
const seconds = (page: Page) =>
  player(page)
    .locator("video")
    .evaluate((video: HTMLVideoElement) => video.currentTime);

test("an owner plays a film and keeps it, plays it without a network, shares and deletes it", async ({
  page,
  context,
}) => {
  await logIn(page);
  await page.goto(addressOf("SetupBaspMainView"));
  await expect(films(page)).toHaveCount(12);
  await takePictures(page, "films");

  // What plays from the server is kept, too
  const morning = film(page, "08:05:12");
  await morning.getByRole("button", { name: "播放" }).tap();
  await expect.poll(() => seconds(page)).toBeGreaterThan(0.3);
  await expect(morning.getByRole("img", { name: "已保存" })).toBeVisible();
  await takePictures(page, "films-playing");

  // A finger that moves the film on doesn't lead back
  const line = await player(page).getByLabel("时间").boundingBox();
  const { x = 0, y = 0, width = 0 } = line ?? {};
  await swipe(page, [x + width / 10, y + 24], [x + width * 0.8, y + 24]);
  await expect.poll(() => seconds(page)).toBeGreaterThan(6);

  // The back key first puts the film into its place
  await tapTwice(page, player(page).getByRole("button", { name: "全屏" }));
  await expect(player(page).getByRole("button", { name: "暂停" })).toBeVisible();
  await expect(page.getByRole("heading", { name: "行车视频" })).toBeHidden();
  await takePictures(page, "films-full");
  await pressBack(page);
  await expect(page.getByRole("heading", { name: "行车视频" })).toBeVisible();
  await expect(player(page)).toBeVisible();

  await setPhone(page, { wifi: false });
  const sunday = film(page, "10:02:31");
  await sunday.getByRole("button", { name: "下载" }).tap();
  await expect(page.getByRole("alertdialog")).toContainText("当前为非WIFI网络，下载视频需要消耗较大流量");
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(sunday.getByRole("img", { name: "已保存" })).toBeVisible();

  await setPhone(page, { network: false });
  await openSample(page, "SetupXcjlServiceView");
  await openSample(page, "SetupBaspMainView");
  await expect(films(page)).toHaveCount(2);
  await sunday.getByRole("button", { name: "播放" }).tap();
  await expect.poll(() => seconds(page)).toBeGreaterThan(0.3);
  await setPhone(page, { network: true });
  await expect(films(page)).toHaveCount(12);

  await sunday.getByRole("button", { name: "分享" }).tap();
  await page.getByRole("button", { name: "微信" }).tap();
  const link = await page.evaluate(() => standIn?.shared[0]?.link);
  const friend = await context.newPage();
  const video = friend.locator("video");
  await friend.goto(`${link}&from=singlemessage`);
  await expect.poll(() => video.evaluate((film: HTMLVideoElement) => film.duration)).toBeGreaterThan(9);
  await takePictures(friend, "film-shared");

  await sunday.getByRole("button", { name: "删除" }).tap();
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(films(page)).toHaveCount(11);
  await expect(player(page)).toBeHidden();
  await friend.reload();
  await expect(friend.getByText("让我开车更加有保障")).toBeVisible();
  await expect(video).not.toHaveAttribute("src");
});

test("a save that fails can be tried again, and goes on while the user looks elsewhere", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupBaspMainView"));
  const morning = film(page, "08:05:12");
  const save = morning.getByRole("button", { name: "下载" });
  await nextCall(page, { method: "film", reply: { status: 404, text: "" } });
  await save.tap();
  await expect(page.getByText("下载文件失败:1")).toBeVisible();

  await nextCall(page, { method: "film", delay: 6 });
  await tapTwice(page, save);
  await expect(morning.getByRole("status")).toContainText(/[1-9]\d?%/);
  await takePictures(page, "films-saving");
  await openSample(page, "SetupXcjlServiceView");
  await openSample(page, "SetupBaspMainView");
  await expect(morning.getByRole("status")).toContainText(/[1-9]\d?%/);
  await expect(morning.getByRole("img", { name: "已保存" })).toBeVisible();
});

test("who has no active mirror reads so, and a first list that fails can be asked for again", async ({ page }) => {
  await logIn(page, "13800010001");
  await nextCall(page, { method: "fetchRecordInfo1", reply: { status: 500, text: "" } });
  await page.goto(addressOf("SetupBaspMainView"));
  await page.getByRole("button", { name: "重试" }).tap();
  const unused = page.getByText("您未使用Miravin后视镜上传行车记录视频");
  await expect(unused).toBeVisible();
  await setPhone(page, { network: false });
  await setPhone(page, { network: true });
  await expect(page.getByText("您的网络恢复正常!")).toBeVisible();
  await expect(unused).toBeVisible();
});

test("a film that doesn't come can be asked for again", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupBaspMainView"));
  // For the player, and for the copy that the phone keeps without a word
  for (const _ of "12") await nextCall(page, { method: "film", reply: { status: 500, text: "" } });
  await film(page, "08:05:12").getByRole("button", { name: "播放" }).tap();
  await player(page).getByRole("button", { name: "录像打不开，点击重试" }).tap();
  await expect.poll(() => seconds(page)).toBeGreaterThan(0.3);
});

test("the film that was tapped last plays on when the one before it comes late", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupBaspMainView"));
  const kept = film(page, "07:52:40");
  await kept.getByRole("button", { name: "下载" }).tap();
  await expect(kept.getByRole("img", { name: "已保存" })).toBeVisible();

  await nextCall(page, { method: "getVideoDownUrl", delay: 2 });
  const answer = page.waitForResponse("**/remote/xcjl");
  await film(page, "08:05:12").getByRole("button", { name: "播放" }).tap();
  await expect(page.getByText("信息加载中...")).toBeVisible();
  await pressBack(page);
  await kept.getByRole("button", { name: "播放" }).tap();
  await answer;
  await expect.poll(() => seconds(page)).toBeGreaterThan(2);
  await expect(kept.getByRole("button", { name: "暂停" })).toBeVisible();
});
