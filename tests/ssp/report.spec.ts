import type { Page } from "@playwright/test";
import type * as parkingReport from "../../mobile/client/ssp/parkingReport";
import { QuerySurveilRequest } from "../../mobile/shared/model/QuerySurveilRequest";
import { TraffRemoteService } from "../../mobile/shared/TraffRemoteService";
import { past } from "../../server/cityTime";
import { addressOf, expect, pressBack, setPhone, submitLogin, swipe, takePictures, tapTwice, test, tile } from "../app";
import { changeUser } from "../changeUser";
import { openSample, untilOpen } from "../openSample";
import { callServer, logIn, nextCall, stateOf, tell } from "../server";
import { report } from "./samples";

const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const submit = (page: Page) => button(page, "提交");
const place = "会堂街东岭路至茶亭街";
const path = "ssp/uploadData";

async function takePhotos(page: Page, ...names: string[]) {
  for (const name of names) {
    await button(page, `拍摄${name}`).tap();
    await expect(button(page, `查看${name}`)).toBeVisible();
  }
}

async function deletePhoto(page: Page, name: string) {
  await button(page, `查看${name}`).tap();
  await button(page, "删除").tap();
  await page.getByRole("dialog").getByRole("button", { name: "删除", exact: true }).tap();
}

/** Those that wait for an officer. */
const reportsOf = async (page: Page) =>
  (await stateOf(page)).parkingReports as { id: number; plate: string; road: string; time: string }[];

test("a resident reports a car, an officer accepts it, and its owner has a new violation", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await tile(page, "拍违停").tap();
  await button(page, "拍违停").tap();
  await expect(page.getByText("当前GPS已定位")).toBeVisible();
  await takePhotos(page, "车前全景", "车前近景", "车后全景");
  await page.getByLabel("车牌号码").fill("特a9c535");
  await expect(submit(page)).toBeDisabled();

  await page.getByRole("button", { name: "路口路段" }).tap();
  await page.getByPlaceholder("请输入路段名称").fill("会堂街 茶亭街");
  await button(page, "搜索").tap();
  await page.getByRole("button", { name: place }).tap();
  await expect(page.getByRole("button", { name: "路口路段" })).toContainText(place);
  await expect(page.getByLabel("车牌号码")).toHaveValue("特A9C535");
  await page.getByLabel("车牌号码").press("End");
  await page.keyboard.type("8");
  await submit(page).tap();
  await expect(page.getByText("输入车牌有误")).toBeVisible();
  await page.getByLabel("车牌号码").fill("特A9C535");
  await submit(page).tap();
  await expect(page.getByText("举报成功")).toBeVisible();

  const [sent] = await reportsOf(page);
  expect(sent).toMatchObject({ plate: "特A9C535", road: place });
  await page.goto(addressOf("SetupJBListView"));
  const newest = page.getByRole("article").first();
  await expect(newest).toContainText("待审核");
  await expect(newest).toContainText("特A9C535");
  const photo = newest.locator("img").last();
  await expect.poll(() => photo.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBe(720);

  await tell(page, "acceptReport", { id: sent?.id });
  await page.reload();
  await expect(newest).toContainText("审核通过");
  const request = QuerySurveilRequest.of({ hphm: "特A9C535", hpzl: "02" });
  const answer = (await callServer(page, TraffRemoteService, "queryTraffs", request)) as {
    traffRecords: { wfdz: string }[];
  };
  expect(answer.traffRecords[0]?.wfdz).toBe(place);
});

test("two quick taps send one report, and another one of that car isn't taken the same day", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupPwtView");
  const posts: URLSearchParams[] = [];
  page.on("request", (request) => {
    if (request.url().endsWith(path)) posts.push(new URLSearchParams(request.postData() ?? ""));
  });
  await tapTwice(page, submit(page));
  await expect(page.getByText("举报成功")).toBeVisible();
  expect(posts.map((fields) => [...fields.keys()].join(" "))).toEqual([
    "hphm hpzl road roadid baidulongitude baidulatitude pic pic2 pic3 time1 time2 time3 accuracy policecode starttime deviceid usernum roadcode cityvalue",
  ]);
  expect(posts[0]?.get("starttime")).toBe(past(0, "10:20"));
  // The form has been emptied
  await page.goBack();
  await expect(button(page, "拍摄车前全景")).toBeVisible();
  await expect(page.getByLabel("车牌号码")).toHaveValue("特A");

  const photos = report.photos.map((photo) => photo && { ...photo, time: past(0, "10:40") });
  await openSample<typeof parkingReport>(page, "SetupPwtView", { startedReport: { ...report, photos } });
  await submit(page).tap();
  await expect(page.getByRole("alertdialog")).toContainText("今天已经被举报过");
  await button(page, "确定").tap();
  await expect(button(page, "查看车后全景")).toBeVisible();
});

test("what can't be sent keeps its photos for the next try", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupPwtView");
  const alert = page.getByRole("alertdialog");
  for (const [order, message] of [
    [{ reply: { status: 500, text: "" } }, "提交失败"],
    [{ reply: { status: 200, text: "" } }, "提交失败"],
    [{ result: { code: "01", status: 0 } }, "提交失败"],
    [{ result: { code: 0, status: "304" } }, "提交失败，请重试。"],
  ] as const) {
    await nextCall(page, { method: path, ...order });
    await submit(page).tap();
    await expect(alert).toHaveText(new RegExp(`^\\s*${message}\\s*确定`));
    await button(page, "确定").tap();
  }
  await setPhone(page, { network: false });
  await submit(page).tap();
  await expect(page.getByText("网络不给力")).toBeVisible();
  await setPhone(page, { network: true });
  await submit(page).tap();
  await expect(page.getByText("举报成功")).toBeVisible();
});

test("after an expired login the report is still there", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupPwtView");
  await nextCall(page, { method: path, refusal: { code: "M-01" } });
  await submit(page).tap();
  await button(page, "登录").tap();
  await submitLogin(page, "13800010086");
  await expect(page.locator(".home_SelectWidgetList")).toBeVisible();
  await page.evaluate(() => {
    location.hash = "CameraPlace:SetupPwtView";
  });
  await submit(page).tap();
  await expect(page.getByText("举报成功")).toBeVisible();
});

test("a report that is accepted late leaves the next one alone, and thanks wherever the user is", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupPwtView");
  await nextCall(page, { method: path, delay: 3 });
  await submit(page).tap();
  await pressBack(page);
  await deletePhoto(page, "车前近景");
  await nextCall(page, { method: "getCurrentTime", result: past(0, "10:23") });
  await takePhotos(page, "车前近景");
  await expect(page.getByRole("alertdialog")).toContainText("感谢您对维护市内交通付出的努力");
  await button(page, "确定").tap();
  await expect(button(page, "查看车前近景")).toBeVisible();
});

test("a report that is corrected on its way stands once, as corrected", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupPwtView");
  await nextCall(page, { method: path, delay: 3 });
  await submit(page).tap();
  await expect(page.getByText("正在提交...")).toBeVisible();
  await pressBack(page);
  await page.getByLabel("车牌号码").fill("特A8K356");
  await submit(page).tap();
  await expect(page.getByText("举报成功")).toBeVisible();
  const reports = await reportsOf(page);
  expect(reports.filter(({ time }) => time === past(0, "10:20")).map(({ plate }) => plate)).toEqual(["特A8K356"]);
});

test("photos of different times expire, and one without a time can't be sent", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupPwtView");
  const alert = page.getByRole("alertdialog");
  await deletePhoto(page, "车前全景");
  await nextCall(page, { method: "getCurrentTime", reply: { status: 500, text: "" } });
  await takePhotos(page, "车前全景");
  await expect(alert).toContainText("获取服务器时间失败");
  await button(page, "确定").tap();
  await expect(page.getByText("已失效")).toBeVisible();
  await expect(submit(page)).toBeDisabled();

  await deletePhoto(page, "车前全景");
  await nextCall(page, { method: "getCurrentTime", result: "2999-01-01 00:00:00" });
  await button(page, "拍摄车前全景").tap();
  await expect(alert).toContainText("您拍摄的 车前近景 车后全景 已过期，请重新拍摄");
  await button(page, "确定").tap();
  await expect(button(page, "拍摄车前近景")).toBeVisible();
});

test("who has no position reads why, and finds it with the next try", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await untilOpen(page);
  await setPhone(page, { positionAnswer: "refusal" });
  await openSample(page, "SetupPwtView", { startedReport: undefined });
  await expect(page.getByRole("alertdialog")).toContainText("GPS定位失败");
  await button(page, "确定").tap();
  await expect(page.getByText("当前GPS定位失败")).toBeVisible();
  await setPhone(page, { positionAnswer: "position" });
  await button(page, "重新定位").tap();
  await expect(page.getByText("当前GPS已定位")).toBeVisible();
});

test("who allows his place only roughly reads that, however late he does", async ({ page, clock }) => {
  await logIn(page);
  await page.goto("/");
  await untilOpen(page);
  await setPhone(page, { positionAnswer: "time-out", accuracy: 2000 });
  await openSample(page, "SetupPwtView", { startedReport: undefined });
  await expect(page.getByText("当前GPS定位中")).toBeVisible();
  await clock.runFor(8000);
  await setPhone(page, { positionAnswer: "position" });
  await clock.runFor(22_000);
  await expect(page.getByRole("alertdialog")).toContainText("需要知道您的精确位置");
});

test("who was lost while he took the photos takes them again, where his phone knows the place", async ({ page }) => {
  await logIn(page);
  await openSample<typeof parkingReport>(page, "SetupPwtView", { startedReport: { ...report, position: undefined } });
  const problem = page.getByText("拍照时未能定位，请重新拍摄照片");
  await expect(problem).toHaveCount(1);
  await expect(button(page, "重新定位")).toHaveCount(0);
  await submit(page).tap();
  await expect(problem).toHaveCount(2);
  await takePictures(page, "photosWithoutPlace");
  await deletePhoto(page, "车后全景");
  await expect(page.getByText("当前GPS已定位")).toBeVisible();
  await nextCall(page, { method: "getCurrentTime", result: past(0, "10:23") });
  await takePhotos(page, "车后全景");
  await submit(page).tap();
  await expect(page.getByText("举报成功")).toBeVisible();
});

test("the next user of the phone finds neither form nor reports, and the former one finds his again", async ({
  page,
}) => {
  const open = (view: string) =>
    page.evaluate((view) => {
      location.hash = `CameraPlace:${view}`;
    }, view);
  const changeTo = async (phoneNo: string) => {
    await changeUser(page, phoneNo);
    await open("SetupPwtView");
  };
  await logIn(page);
  await openSample(page, "SetupPwtView");
  await deletePhoto(page, "车前近景");
  // The time of this one comes when its user has logged out
  await nextCall(page, { method: "getCurrentTime", delay: 4, result: past(0, "10:23") });
  await takePhotos(page, "车前近景");
  await openSample(page, "SetupJBListView");
  await expect(page.getByRole("article")).toHaveCount(10);
  await changeTo("13800010002");
  await expect(button(page, "拍摄车前全景")).toBeVisible();
  await setPhone(page, { network: false });
  await open("SetupJBListView");
  await expect(page.getByRole("heading", { name: "拍摄记录" })).toBeVisible();
  await expect(page.getByRole("article")).toHaveCount(0);
  await setPhone(page, { network: true });
  await changeTo("13800010086");
  await expect(button(page, "查看车前全景")).toBeVisible();
  await expect(submit(page)).toBeEnabled();
});

test("reports come ten by ten, and stand there without a network", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupJBListView"));
  const reports = page.getByRole("article");
  await expect(reports).toHaveCount(10);
  const newest = reports.first();
  await expect(newest).toContainText("待审核");
  await tell(page, "acceptReport", { id: (await reportsOf(page))[0]?.id });
  await button(page, "查看更多").tap();
  await expect(reports).toHaveCount(20);
  await expect(newest).toContainText("审核通过");
  await button(page, "查看更多").tap();
  await expect(page.getByText("没有更多的记录")).toBeVisible();
  const total = await reports.count();
  expect(total).toBeGreaterThan(20);

  await reports.first().getByRole("button", { name: "查看第2张照片" }).tap();
  await expect(page.getByRole("img", { name: "第2张，共3张" })).toBeInViewport();
  await swipe(page, [340, 400], [60, 400]);
  await expect(page.getByRole("img", { name: "第3张，共3张" })).toBeInViewport({ ratio: 0.9 });
  await pressBack(page);
  await expect(page.getByRole("dialog")).toHaveCount(0);
  await setPhone(page, { network: false });
  await openSample(page, "SetupSampleView");
  await page.goBack();
  await expect(reports).toHaveCount(total);
  await pressBack(page);
  await expect(page.getByRole("heading", { name: "拍违停" })).toBeVisible();
});
