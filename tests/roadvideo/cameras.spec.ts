import type { Page } from "@playwright/test";
import { AddressAndDeviceInfo } from "../../mobile/shared/model/AddressAndDeviceInfo";
import type { URoadLineInfo } from "../../mobile/shared/model/URoadLineInfo";
import { RouteRemoteService } from "../../mobile/shared/RouteRemoteService";
import {
  addressOf,
  expect,
  pressBack,
  setPhone,
  store,
  submitLogin,
  swipe,
  takePictures,
  tapTwice,
  test,
} from "../app";
import { callServer, logIn, nextCall, stateOf } from "../server";

const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name });
const title = (page: Page, name: string) => page.getByRole("heading", { level: 1, name });
const listed = (page: Page, crossing: string) => button(page, `${crossing}(`);
const answer = (page: Page, name: string) => page.getByRole("alertdialog").getByRole("button", { name }).tap();

/** The list, for somebody who has seen the guides. */
async function openList(page: Page, district = "云桥区") {
  await store(page, { 'GuideView.{"views":[]}': '{"views":["SetupRoadVideoHomeView","SetupRoadPicInfoView"]}' });
  await page.goto(addressOf("SetupRoadVideoHomeView"));
  await page.getByText(district, { exact: true }).tap();
}

test("the first visit begins with a guide, and the next day keeps the list of the day before", async ({
  page,
  clock,
}) => {
  await logIn(page);
  await page.goto(addressOf("SetupRoadVideoHomeView"));
  await expect(button(page, /点一个路口/)).toBeFocused();
  await takePictures(page, "camerasGuide");
  await page.keyboard.press("Enter");
  await expect(page.getByText("云桥区", { exact: true })).toBeVisible();
  await clock.runFor("24:00:00");
  await nextCall(page, { method: "getAddressLablesV3", reply: { status: 500, text: "" } });
  await page.reload();
  await expect(page.getByRole("alertdialog")).toBeVisible();
  await answer(page, "确定");
  await expect(page.getByText("云桥区", { exact: true })).toBeVisible();
  await expect(button(page, /点一个路口/)).toHaveCount(0);
});

test("a district that opens below a long one stays in sight, and is the only one open", async ({ page }) => {
  const crossings = (district: string) =>
    Array.from({ length: 40 }, (_, no) => ({ district, districtPinYin: district, tag: `${district}${no}` }));
  const stored = { lastModified: String(Date.now()), addressAndDeviceInfo: [..."ABCD"].flatMap(crossings) };
  await store(page, { 'DeviceInfo.{"addressAndDeviceInfo":[]}': JSON.stringify(stored) });
  await openList(page, "B");
  await expect(listed(page, "B0")).toBeInViewport();
  await expect(listed(page, "A0")).toBeHidden();
  // The second of two quick taps would meet a crossing
  await tapTwice(page, page.getByText("C", { exact: true }));
  await expect(listed(page, "C0")).toBeInViewport();
  await expect(page.getByRole("alertdialog")).toHaveCount(0);
});

test("points are taken once a day, and only where a crossing costs some", async ({ page }) => {
  await logIn(page);
  await openList(page);
  await listed(page, "Oskelbrug").tap();
  await expect(title(page, "Oskelbrug")).toBeVisible();
  await pressBack(page);
  await tapTwice(page, listed(page, "东岭路云桥路口"));
  await expect(page.getByRole("alertdialog")).toContainText("消耗5经验值");
  await answer(page, "确定");
  await expect(title(page, "东岭路云桥路口")).toBeVisible();
  await pressBack(page);
  await listed(page, "东岭路书院路口").tap();
  await expect(title(page, "东岭路书院路口")).toBeVisible();
  expect((await stateOf(page)).experience).toEqual({ points: 40, hasPaidVideos: true });
});

test("who has too few points reads so, and a tap that comes before the free list waits for it", async ({ page }) => {
  await logIn(page, "13800010001");
  await nextCall(page, { method: "getFreeVideoRoad", delay: 1.2 });
  await openList(page);
  await listed(page, "Oskelbrug").tap();
  await expect(title(page, "Oskelbrug")).toBeVisible();
  await pressBack(page);
  await listed(page, "东岭路云桥路口").tap();
  await answer(page, "确定");
  await expect(page.getByText("您的经验值不足于观看本次视频...")).toBeVisible();
});

test("a road from two crossings is saved, opened, and deleted", async ({ page }) => {
  await logIn(page);
  await openList(page);
  await takePictures(page, "cameras");
  await listed(page, "滨江东路云桥路口").tap();
  await expect(page.getByRole("img", { name: "滨江东路云桥路口 由西向东" })).toBeVisible();
  await button(page, "收藏到第1格").tap();
  await button(page, "收藏到第2格").tap();
  await expect(page.getByText("该路口已经收藏！")).toBeVisible();
  await answer(page, "确定");
  await pressBack(page);
  await listed(page, "Oskelbrug").tap();
  await swipe(page, [300, 200], [40, 200]);
  await expect(page.getByRole("img", { name: "Oskelbrug 由北向南" })).toBeInViewport({ ratio: 0.9 });
  await button(page, "收藏到第4格").tap();
  await takePictures(page, "crossing");
  await button(page, "保存").tap();
  await page.getByLabel("名称").fill("去 海");
  await button(page, "完成").tap();
  await expect(page.getByText("路况名称不能有特殊字符")).toBeVisible();
  await answer(page, "确定");
  await page.getByLabel("名称").fill("去看海");
  await takePictures(page, "saveRoad");
  await tapTwice(page, button(page, "完成"));
  await button(page, /^去看海/).tap();
  await expect(title(page, "去看海")).toBeVisible();
  await expect(page.getByRole("listitem")).toHaveText(["云桥区云桥路滨江东路", /Oskelbrug/]);
  await takePictures(page, "savedRoad");
  await pressBack(page);
  await button(page, "删除去看海").tap();
  await answer(page, "确定");
  await expect(button(page, /^去看海/)).toHaveCount(0);
  const roads = (await callServer(page, RouteRemoteService, "getMyRoadLineInfo")) as URoadLineInfo[];
  expect(roads.map(({ lineName }) => lineName)).toEqual(["上班", "周末去苇湖"]);
});

test("a guest collects cameras, logs in to save them, and finds them there", async ({ page }) => {
  await openList(page);
  await listed(page, "东岭路云桥路口").tap();
  await expect(page.getByText("登录超时,请重新登录...")).toBeVisible();
  await pressBack(page);
  await listed(page, "Oskelbrug").tap();
  await button(page, "收藏到第1格").tap();
  await button(page, "保存").tap();
  await submitLogin(page, "13800010086");
  await button(page, "完成").tap();
  await expect(button(page, /^我的路况/)).toBeVisible();
});

test("only what the user wants now is shown: a film or the pictures", async ({ page }) => {
  await logIn(page);
  await openList(page);
  await listed(page, "滨江东路云桥路口").tap();
  const film = page.locator("video");
  await nextCall(page, { method: "getRoadPicAndVideoV2", delay: 0.8 });
  await button(page, "视频").tap();
  await button(page, "图片").tap();
  await page.waitForTimeout(1200);
  await expect(film).toHaveCount(0);
  await button(page, "视频").tap();
  await expect(button(page, "暂停")).toBeVisible();
  await swipe(page, [200, 200], [210, 200]);
  await expect(film).toHaveCount(1);
  await swipe(page, [300, 200], [100, 200]);
  await expect(film).toHaveCount(0);
  await expect(button(page, "视频")).toBeVisible();
});

test("a crossing says what is wrong, and its pictures come with the network", async ({ page }) => {
  await logIn(page);
  await openList(page);
  await nextCall(page, { method: "getRoadPicAndVideoV2", reply: { status: 500, text: "" } });
  await listed(page, "Oskelbrug").tap();
  await expect(button(page, /重试/)).toBeVisible();
  await setPhone(page, { network: false });
  await setPhone(page, { network: true });
  await expect(page.getByRole("img", { name: "Oskelbrug 由南向北" })).toBeVisible();
});

test("who comes back from the film screen sees films first", async ({ page }) => {
  await logIn(page);
  await openList(page);
  await page.goto(addressOf("SetupRoadVideoView"));
  await button(page, "浏览其他路口视频").tap();
  await page.getByText("云桥区", { exact: true }).tap();
  await listed(page, "Oskelbrug").tap();
  await expect(button(page, "暂停")).toBeVisible();
  await takePictures(page, "cameraFilm");
});

test("with five roads there is only to look", async ({ page }) => {
  await logIn(page, "13800010005");
  await openList(page);
  await expect(page.getByText("我的路况保存已满，目前只能浏览不能保存")).toBeVisible();
  await takePictures(page, "camerasFull");
  await listed(page, "Oskelbrug").tap();
  await expect(button(page, "分享")).toBeVisible();
  await expect(button(page, /收藏/)).toHaveCount(0);
  const cameras = new Map([[0, AddressAndDeviceInfo.of({ title: "Oskelbrug 由南向北" })]]);
  await expect(callServer(page, RouteRemoteService, "saveMyRoadLineInfo", "去看海", cameras)).rejects.toThrow("已满");
});
