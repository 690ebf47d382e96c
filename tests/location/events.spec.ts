import type { Page } from "@playwright/test";
import { findPoint } from "../../platform/map/city/addresses";
import { addressOf, expect, pressBack, setPhone, takePictures, test } from "../app";
import { holdAnswers, logIn, nextCall, setRoadHour, tell, waitingOrders } from "../server";

/** The road map around somebody who stands there. */
async function openMapAt(page: Page, address: string) {
  const { lng, lat } = findPoint(address) ?? {};
  await page.addInitScript(
    (phone) => {
      sessionStorage.phone ??= phone;
    },
    JSON.stringify({ longitude: lng, latitude: lat }),
  );
  await page.addInitScript((center) => {
    localStorage["LastMapCenter.{}"] = center;
  }, JSON.stringify({ lat, lng }));
  await page.goto(addressOf("SetupRoadSpeedView"));
}

const mark = (page: Page, name: string) => page.getByRole("region", { name: "地图" }).getByRole("button", { name });
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const event = (page: Page, name: string) => page.getByRole("dialog", { name });

test.beforeEach(async ({ page }) => {
  await setRoadHour(page, 12);
  await logIn(page);
});

test("a driver chooses one of two events, looks at its pictures, likes it, and says what he thinks", async ({
  page,
}) => {
  await openMapAt(page, "东岭路书院路口");
  await mark(page, "拥堵").tap();
  await expect(page.getByRole("group", { name: "附近的路况" }).getByRole("button")).toHaveCount(2);
  await takePictures(page, "nearEvents");
  await page.getByRole("button", { name: "事故 东岭路书院路口" }).tap();
  const accident = event(page, "事故");
  await expect(accident).toContainText("两车追尾，占用左侧车道，没有人受伤");
  await expect(accident).toContainText("预估时长：45分钟");
  await takePictures(page, "event");

  // A like that fails is taken back, and can be given again
  await expect(accident.getByText("6", { exact: true })).toBeVisible();
  await nextCall(page, { method: "addZanValue", reply: { status: 500, text: "" } });
  await button(page, "赞").tap();
  await page.getByRole("alertdialog").getByRole("button").tap();
  await expect(accident.getByText("6", { exact: true })).toBeVisible();
  await button(page, "赞").tap();
  await expect(accident.getByText("7", { exact: true })).toBeVisible();
  await button(page, "赞").tap();
  await expect(accident.getByText("7", { exact: true })).toBeVisible();

  // Each step back closes what was opened last
  await button(page, "现场照片").tap();
  await expect(page.getByText("1/2")).toBeVisible();
  await button(page, "下一张").tap();
  await expect(page.getByText("2/2")).toBeVisible();
  await pressBack(page);
  await expect(page.getByText("2/2")).toBeHidden();
  await expect(accident).toBeVisible();
  await button(page, "分享").tap();
  await expect(accident.getByText("4", { exact: true })).toBeVisible();
  const sheet = page.getByRole("dialog", { name: "分享到" });
  await sheet.getByRole("button", { name: "关闭" }).tap({ position: { x: 20, y: 200 } });
  await button(page, "评论").tap();
  await expect(accident).toBeHidden();

  const words = `<b>"嘎"</b> & 已经通了`;
  await page.getByPlaceholder("我来说两句").fill(words);
  await nextCall(page, { method: "saveXclkComment", reply: { status: 500, text: "" } });
  await button(page, "发送").tap();
  await page.getByRole("alertdialog").getByRole("button").tap();
  await expect(page.getByPlaceholder("我来说两句")).toHaveValue(words);
  await button(page, "发送").tap();
  await expect(page.locator(".tucao").first()).toContainText(words);
  await expect(page.locator(".tucao").first()).toContainText("138****0086");
  await page.getByPlaceholder("我来说两句").fill("代扣分请找我");
  await button(page, "发送").tap();
  await expect(page.getByText("吐槽内容含敏感词汇")).toBeVisible();
  await expect(page.getByPlaceholder("我来说两句")).toHaveValue("代扣分请找我");
  await button(page, "返回").tap();
  await expect(mark(page, "拥堵")).toBeVisible();
});

test("words written without a network wait in their line until it is back", async ({ page }) => {
  await openMapAt(page, "沙浦路480号");
  await mark(page, "突发").tap();
  await expect(event(page, "突发").getByText("260+").or(event(page, "突发").getByText("268"))).toBeVisible();
  await setPhone(page, { network: false });
  await button(page, "评论").tap();
  const confirm = page.getByRole("alertdialog").getByRole("button");
  await confirm.tap(); // No newer comments have come
  const words = page.getByPlaceholder("我来说两句");
  await words.fill("桥上也堵");
  await button(page, "发送").tap();
  await confirm.tap();
  await expect(words).toHaveValue("桥上也堵");
  await setPhone(page, { network: true });
  await button(page, "发送").tap();
  await expect(page.locator(".tucao").first()).toContainText("桥上也堵");
});

test("comments come page by page, each once, the newest first", async ({ page }) => {
  await openMapAt(page, "沙浦路480号");
  await mark(page, "突发").tap();
  await expect(event(page, "突发").getByText("260+").or(event(page, "突发").getByText("268"))).toBeVisible();
  await button(page, "评论").tap();
  const comments = page.locator(".tucao");
  await expect(comments).toHaveCount(10);
  await takePictures(page, "comments");
  await button(page, "查看更多").tap();
  await expect(comments).toHaveCount(20);
  await button(page, "查看更多").tap();
  await expect(comments).toHaveCount(21);
  await expect(comments.first()).toContainText("全体鼓掌");
  await expect(comments.last()).toContainText("前面怎么停了？");
  await expect(comments.nth(7)).toContainText(`<b>嘎</b> & "嘎嘎" \\ 100% 'OR'`);
});

test("a voice is heard until it ends, or until a second tap", async ({ page }) => {
  await openMapAt(page, "芦岸东路锻工街口");
  const panel = button(page, "停止播报");
  await mark(page, "语音").tap();
  await expect(panel).toContainText(/00:0\d/);
  await setPhone(page, { network: false });
  await mark(page, "语音").tap();
  await expect(panel).toBeHidden();
  await setPhone(page, { network: true });
  await mark(page, "语音").tap();
  await expect(panel).toBeVisible();
  await pressBack(page);
  await expect(panel).toBeHidden();
  await expect(mark(page, "语音")).toBeVisible();
});

test("the map shows terminals, cameras or places with much illegal parking, and asks for each once a day", async ({
  page,
}) => {
  await tell(page, "offerMapServices", { all: true });
  const letCome = await holdAnswers(page, "getAppServices");
  await openMapAt(page, "南汀政务大厅");
  const choose = async (name: string) => {
    await button(page, "显示").tap();
    await button(page, name).tap();
  };
  const terminal = mark(page, "南汀政务大厅");
  await button(page, "显示").tap();
  letCome();
  await expect(button(page, "附近终端")).toBeVisible();
  await pressBack(page);
  await expect(button(page, "附近终端")).toBeHidden();
  await choose("附近终端");
  await terminal.tap();
  await expect(page.getByText("周日：不开放")).toBeVisible();
  // Whoever looks at it while he drives on keeps it in view
  const place = await terminal.boundingBox();
  await setPhone(page, { latitude: Number(findPoint("南汀政务大厅")?.lat) + 0.0006 });
  await page.waitForTimeout(4500);
  expect(await terminal.boundingBox()).toEqual(place);
  await expect(page.getByText("周日：不开放")).toBeVisible();
  await choose("附近终端");
  await expect(terminal).toHaveCount(0);
  await nextCall(page, { method: "getAddrssInfo", reply: { status: 500, text: "" } });
  await choose("附近终端");
  await expect(terminal).toBeVisible();
  expect(await waitingOrders(page)).toBe(1);

  await choose("路口视频");
  await expect(terminal).toHaveCount(0);
});

test("roadworks at the same place don't cover the terminal that a driver looks for", async ({ page }) => {
  await openMapAt(page, "滨江东路118号");
  await expect(mark(page, "施工")).toBeVisible();
  await button(page, "显示").tap();
  await button(page, "附近终端").tap();
  await mark(page, "滨江自助厅").tap();
  await expect(page.getByText("周日：00:00")).toBeVisible();
  await takePictures(page, "terminalAtRoadworks");
});

test("a camera shows its crossing, and a film of it", async ({ page }) => {
  await tell(page, "offerMapServices", { all: true });
  await openMapAt(page, "东岭路云桥路口");
  await button(page, "显示").tap();
  await takePictures(page, "mapLayers");
  await button(page, "路口视频").tap();
  await mark(page, "东岭路云桥路口 由西向东").tap();
  const camera = page.getByRole("region", { name: "东岭路云桥路口" });
  await expect(camera.getByRole("img", { name: "东岭路云桥路口 由西向东" })).toBeVisible();
  await nextCall(page, { method: "getRoadPicAndVideoV2", reply: { status: 500, text: "" } });
  await camera.getByRole("button", { name: "播放" }).tap();
  await page.getByRole("alertdialog").getByRole("button").tap();
  await camera.getByRole("button", { name: "播放" }).tap();
  await expect(camera.getByRole("button", { name: "暂停" })).toBeVisible();
  const video = camera.locator("video");
  await expect.poll(() => video.evaluate((film: HTMLVideoElement) => film.currentTime)).toBeGreaterThan(0.3);
  await takePictures(page, "camera");
  await camera.getByRole("button", { name: "关闭" }).tap();
  await expect(camera).toHaveCount(0);
});
