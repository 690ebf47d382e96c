import type { Page } from "@playwright/test";
import { MyRoadLineInfo } from "../../mobile/shared/model/cb/MyRoadLineInfo";
import { LinePoint } from "../../mobile/shared/model/LinePoint";
import type { UUser } from "../../mobile/shared/model/UUser";
import { RoadRemoteService } from "../../mobile/shared/RoadRemoteService";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { receiveCall, startCall } from "../../mobile/shared/wire/call";
import { addressOf, expect, pressBack, setPhone, swipe, takePictures, test } from "../app";
import { callServer, logIn, nextCall, stateOf } from "../server";

const rows = (page: Page) => page.locator(".ui-swipe");
const openList = (page: Page) => page.goto(addressOf("SetupMyRoadLineView"));
const userIdOf = async (page: Page) => String(((await callServer(page, UserRemoteService, "current")) as UUser).userId);
const findDrives = async (page: Page) =>
  (await callServer(page, RoadRemoteService, "getMyAllRoadLineInfo", await userIdOf(page))) as MyRoadLineInfo[];

/** Opens a row's button to the left. */
async function swipeOpen(page: Page, row: number) {
  const { x = 0, y = 0, width = 0, height = 0 } = (await rows(page).nth(row).boundingBox()) ?? {};
  await swipe(page, [x + width * 0.8, y + height / 2], [x + width * 0.2, y + height / 2]);
}

test("a driver goes through his drives and deletes two, one by a swipe and one by keyboard", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getMyAllRoadLineInfo", delay: 2 });
  await openList(page);
  await expect(rows(page)).toHaveCount(5);
  // Deleted while the full list is on its way, it doesn't come back with that
  const first = String(await rows(page).first().textContent());
  await swipeOpen(page, 0);
  await page.getByRole("button", { name: "删除" }).first().tap();
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(rows(page)).toHaveCount(4);
  // The next one stands closed in its place
  expect(
    await rows(page)
      .first()
      .evaluate((row) => row.scrollLeft),
  ).toBe(0);
  await page.getByRole("button", { name: "查看更多" }).tap();
  await expect(rows(page)).toHaveCount(11);
  await expect(page.getByText("没有更多的路线!")).toBeVisible();
  await expect(page.getByText(first)).toHaveCount(0);
  await takePictures(page, "drives");

  await rows(page).first().getByRole("button").first().focus();
  await page.keyboard.press("Tab");
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "确定" }).press("Enter");
  await expect(rows(page)).toHaveCount(10);
  const drives = await findDrives(page);
  expect(drives).toHaveLength(11); // with the one that is too short for the list
  // What nobody had named or ended is complete now
  await expect
    .poll(async () => (await findDrives(page)).filter(({ startStreet, endTime }) => !startStreet || !endTime))
    .toEqual([]);
});

test("the drives of many years come as the user gets near, and from one of them he comes back to it", async ({
  page,
}) => {
  await logIn(page);
  const drives = Array.from({ length: 200 }, (_, i) => {
    const ends = [9, 8].map((hours) => new Date(Date.now() - (i + 1000) * 3.6e7 - hours * 3.6e6));
    const linePoints = ends.map((timestamp) => LinePoint.of({ longitude: 110, latitude: 30, timestamp }));
    const streets = { startStreet: "滨江东路", endStreet: `第${i}大街` };
    return MyRoadLineInfo.of({ lineId: `1_${i}`, distance: "2000", endTime: new Date(), ...streets, linePoints });
  });
  const { payload } = startCall(RoadRemoteService, "", "getMyAllRoadLineInfo", [""]);
  const text = receiveCall(RoadRemoteService, payload).writeResult(drives);
  await nextCall(page, { method: "getMyAllRoadLineInfo", reply: { status: 200, text } });
  await openList(page);
  await page.getByRole("button", { name: "查看更多" }).tap();
  await expect(page.getByText("第9大街")).toBeVisible();
  expect(await rows(page).count()).toBeLessThan(100);
  await expect(async () => {
    await rows(page).last().scrollIntoViewIfNeeded();
    await expect(page.getByText("第199大街")).toBeInViewport({ timeout: 100 });
  }).toPass();
  const opened = page.getByRole("button", { name: "第190大街" });
  await opened.tap();
  await expect(page).toHaveURL(/SetupRoadLineDetailView$/);
  await pressBack(page);
  await expect(opened).toBeInViewport();
});

test("a drive that is deleted while the user looks at another one is gone when he comes back", async ({ page }) => {
  await logIn(page);
  await openList(page);
  const name = String(await rows(page).first().locator(".ui-sub").textContent());
  await nextCall(page, { method: "DelRoadLineInfo", delay: 2 });
  const count = (await findDrives(page)).length;
  await page.getByRole("button", { name: "删除" }).first().press("Enter");
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(page.getByText("正在删除记录")).toBeVisible();
  await pressBack(page);
  await rows(page).nth(1).getByRole("button").first().tap();
  await expect(page.getByRole("button", { name: "分享" })).toBeVisible();
  await expect.poll(async () => (await findDrives(page)).length).toBe(count - 1);
  await pressBack(page);
  await expect(page.getByRole("heading", { name: "我的路线" })).toBeVisible();
  await expect(rows(page).first()).toBeVisible();
  await expect(rows(page).filter({ hasText: name })).toHaveCount(0);
});

test("the list ends no drive that another phone records", async ({ page }) => {
  await logIn(page, "13800010001");
  const lineId = `${await userIdOf(page)}_20270101_0001`;
  const drive = MyRoadLineInfo.of({ lineId, distance: "2000", lastModified: new Date() });
  drive.setPointList(
    [300, 60].map((seconds) =>
      LinePoint.of({ longitude: 110, latitude: 30, timestamp: new Date(Date.now() - seconds * 1000) }),
    ),
  );
  await callServer(page, RoadRemoteService, "uploadMyRoadLine", drive);
  await openList(page);
  await expect(page.getByText("您还没记录过路线数据！")).toBeVisible();
  expect((await findDrives(page))[0]?.endTime).toBeNull();
});

test("who can't get his older drives hears it and tries again", async ({ page }) => {
  await logIn(page);
  for (const _ of [1, 2]) await nextCall(page, { method: "getMyAllRoadLineInfo", reply: { status: 502, text: "" } });
  await openList(page);
  await page.getByRole("button", { name: "查看更多" }).tap();
  const retry = page.getByRole("button", { name: "网络不给力，请稍后再试!" });
  await retry.tap();
  // The page has asked by itself, too: on a slow machine his first try may have waited for that answer
  await expect(rows(page).nth(11).or(retry)).toBeVisible();
  if (await retry.isVisible()) await retry.tap();
  await expect(rows(page)).toHaveCount(12);
});

test("a drive shows what happened on its way, and stands as it was after a look at the comments", async ({ page }) => {
  await logIn(page);
  await openList(page);
  await page.getByRole("button", { name: "东岭路--青屏路" }).tap();
  const map = page.getByRole("region", { name: "地图" });
  const accident = map.getByRole("button", { name: "事故" });
  await accident.press("Enter");
  await page.getByRole("button", { name: "事故 东岭路书院路口" }).tap();
  await expect(page.getByRole("dialog", { name: "事故" })).toContainText("两车追尾");
  await pressBack(page);
  await expect(page.getByRole("dialog", { name: "事故" })).toBeHidden();
  await takePictures(page, "drive");

  const { x = 0, y = 0 } = (await accident.boundingBox()) ?? {};
  await swipe(page, [x, y + 150], [x + 60, y + 250]);
  await expect.poll(async () => Math.round((await accident.boundingBox())?.y ?? 0)).not.toBe(Math.round(y));
  const moved = await accident.boundingBox();
  await accident.press("Enter");
  await page.getByRole("button", { name: "事故 东岭路书院路口" }).tap();
  await page.getByRole("button", { name: "评论" }).tap();
  await expect(page).toHaveURL(/SetupStatusTucaoView$/);
  await page.goBack();
  await expect.poll(async () => Math.round((await accident.boundingBox())?.y ?? 0)).toBe(Math.round(moved?.y ?? 0));

  await page.getByRole("button", { name: "分享", exact: true }).tap();
  await page.getByRole("button", { name: "微信" }).tap();
  expect(await page.evaluate(() => standIn?.shared[0])).toMatchObject({
    text: "我使用“Varnholt交警”客户端记录了我的路线，你们也来用用吧。",
    picture: "localPic",
  });
  await pressBack(page);
  await expect(page).toHaveURL(/SetupMyRoadLineView$/);
});

const dialled = (page: Page) => page.evaluate(() => standIn?.dialled);
const helpCalls = async (page: Page) => (await stateOf(page)).helpCalls;

test("after an accident the police get place and plate, and the call waits for nobody", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupAccidentReportView"));
  await expect(page.getByRole("status").filter({ hasText: "云桥区" })).toBeVisible();
  const call = page.getByRole("link", { name: "拨打122" });
  const plate = page.getByLabel("车牌号码");
  await plate.fill("特A8K3");
  await call.tap();
  await expect(page.getByRole("alertdialog")).toContainText("请输入正确的车牌号码");
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(plate).toBeFocused();
  expect([await dialled(page), await helpCalls(page)]).toEqual([[], []]);
  await plate.fill("特A8K356");
  await nextCall(page, { method: "uploadAccident", delay: 1 });
  await call.press("Enter");
  expect(await dialled(page)).toEqual(["122"]);
  await expect
    .poll(() => helpCalls(page))
    .toMatchObject([{ kind: "Accident", report: { hphm: "特A8K356", phoneNo: "13800010086", hpzl: "02" } }]);
});

test("outside the city the coordinates are the place, and without a position the report still goes", async ({
  page,
}) => {
  await logIn(page);
  await page.goto(addressOf("SetupRoadRescueView"));
  const call = page.getByRole("link", { name: /^拨打/ });
  const locate = page.getByRole("button", { name: "重新定位" });
  await setPhone(page, { longitude: 111, latitude: 31 });
  await locate.tap();
  await expect(page.getByText("111.00000, 31.00000")).toBeVisible();
  await call.tap();
  await expect.poll(() => dialled(page)).toEqual(["09055500105"]);
  await expect.poll(() => helpCalls(page)).toMatchObject([{ report: { lng: 111, lat: 31 } }]);

  // The number of the last visit stands in while the server is silent
  await setPhone(page, { positionAnswer: "refusal" });
  await nextCall(page, { method: "getRoadRescuePhoneNo", silence: true });
  await page.reload();
  await expect(page.getByText("定位失败，请重新定位")).toBeVisible();
  await call.tap();
  await expect.poll(() => dialled(page)).toEqual(["09055500105"]);
  await expect.poll(() => helpCalls(page)).toMatchObject([{ report: { lng: null, address: null } }, {}]);
});
