import type { Page } from "@playwright/test";
import { addressOf, expect, openOtherPhone, pressBack, setPhone, stopTime, takePictures, tapTwice, test } from "../app";
import { untilOpen } from "../openSample";
import { logIn, nextCall, setRoadHour } from "../server";

const path = "qorvmobile/uploaddata";
const button = (page: Page, name: string) => page.getByRole("button", { name, exact: true });
const dialog = (page: Page) => page.getByRole("dialog");
const ownMark = (page: Page, kind: string) => button(page, `我上报的${kind}`);
const thanks = (page: Page) => page.getByText("感谢你的热心");

async function openMap(page: Page) {
  await page.goto(addressOf("SetupRoadSpeedView"));
  await expect(page.getByText("Km/h").first()).toBeVisible();
}

async function report(page: Page, kind: string) {
  await button(page, "上报路况").tap();
  await page.getByRole("group", { name: "上报路况" }).getByRole("button", { name: kind }).tap();
}

/** All reports that the page sends from now on. */
function watchPosts(page: Page) {
  const posts: URLSearchParams[] = [];
  page.on("request", (request) => {
    if (request.url().endsWith(path)) posts.push(new URLSearchParams(request.postData() ?? ""));
  });
  return posts;
}

/** Holds the button that is held to speak, and answers how to let go. */
async function hold(page: Page) {
  await button(page, "上报路况").tap();
  const talk = button(page, "按住说话");
  await talk.tap({ trial: true });
  const { x = 0, y = 0 } = (await talk.boundingBox()) ?? {};
  const finger = await page.context().newCDPSession(page);
  await finger.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [{ x: x + 40, y: y + 20 }] });
  // It is lifted beside the button
  await finger.send("Input.dispatchTouchEvent", { type: "touchMove", touchPoints: [{ x: x + 40, y: y - 200 }] });
  return () => finger.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
}

test.beforeEach(({ page }) => setRoadHour(page, 8));

test("a driver reports an accident, and another phone sees it", async ({ page, browser }) => {
  await logIn(page);
  await openMap(page);
  const posts = watchPosts(page);
  await report(page, "事故");
  await tapTwice(page, button(page, "直接报料"));
  await expect(thanks(page)).toBeVisible();
  await expect(page.getByText("+5")).toBeVisible();
  await expect(dialog(page)).toBeHidden();
  expect(posts.map((fields) => [...fields.keys()].join(" "))).toEqual([
    "name type eventtime eventcontent lng lat province city district datasource remark",
  ]);

  await ownMark(page, "事故").tap();
  await expect(page.getByText("上报事故")).toBeVisible();
  await expect(page.getByText(String(posts[0]?.get("name")))).toBeVisible();

  const other = await openOtherPhone(page, browser);
  await openMap(other);
  await button(other, "事故").tap();
  await expect(other.getByText(String(posts[0]?.get("name")))).toBeVisible();
  await other.close();
});

test("a photo that the network has lost is sent again, also from another screen", async ({ page }) => {
  await logIn(page);
  await openMap(page);
  const posts = watchPosts(page);
  await report(page, "拥堵");
  await button(page, "拍照报料").tap();
  const publish = button(page, "立即发布");
  await nextCall(page, { method: path, reply: { status: 500, text: "" } });
  await publish.tap();
  await expect(page.getByText("网络不给力，请检查您的网络")).toBeVisible();
  await button(page, "确定").tap();
  await expect(ownMark(page, "拥堵")).toHaveCount(0);

  // The back key takes the box away, but until the answer comes nothing is sent again
  await nextCall(page, { method: path, delay: 3 });
  await publish.tap();
  await expect(page.getByText("正在提交信息...")).toBeVisible();
  await pressBack(page);
  await publish.tap();
  await page.waitForTimeout(500);
  await pressBack(page);
  await button(page, "关闭").tap();
  await button(page, "知道").tap();
  await expect(thanks(page)).toBeVisible();
  expect(posts).toHaveLength(2);
  expect(posts[1]?.get("picture")).toBe(posts[0]?.get("picture"));
  await openMap(page);
  await expect(ownMark(page, "拥堵")).toBeVisible();
});

test("who takes another photo while his report arrives doesn't report twice", async ({ page }) => {
  await openMap(page);
  await report(page, "拥堵");
  await button(page, "拍照报料").tap();
  await nextCall(page, { method: path, delay: 3 });
  await button(page, "立即发布").tap();
  await expect(page.getByText("正在提交信息...")).toBeVisible();
  await pressBack(page);
  await page.evaluate(() => {
    const { takePicture } = phoneBridge ?? {};
    const hold: typeof takePicture = (...request) =>
      Object.assign(globalThis, { closeCamera: () => takePicture?.(...request) });
    Object.assign(phoneBridge ?? {}, { takePicture: hold });
  });
  await button(page, "重新拍照").tap();
  await expect(thanks(page)).toBeVisible();
  await page.evaluate("closeCamera()");
  await page.waitForTimeout(1000);
  await expect(dialog(page)).toBeHidden();
});

test("a parked car needs a photo, and each report a position", async ({ page }) => {
  await openMap(page);
  await setPhone(page, { takesPictures: false });
  await report(page, "违停");
  await page.waitForTimeout(500);
  await expect(dialog(page)).toHaveCount(0);

  await page.evaluate(() => sessionStorage.setItem("phone", '{"positionAnswer":"refusal"}'));
  await page.reload();
  await page.waitForTimeout(3000);
  await report(page, "违停");
  await expect(dialog(page).getByText("您不允许地理定位")).toBeVisible();
  await expect(button(page, "立即发布")).toBeDisabled();
  await setPhone(page, { positionAnswer: "position" });
  await button(page, "立即发布").tap();
  await expect(thanks(page)).toBeVisible();
  await expect(page.getByText("经验值")).toHaveCount(0); // for a guest
  await expect(ownMark(page, "违停")).toBeVisible();
});

test("a phone at rest that has told its place only once reports from there", async ({ page }) => {
  await openMap(page);
  await expect(page.getByRole("img", { name: "我的位置" })).toBeVisible();
  await setPhone(page, { positionAnswer: "time-out" });
  await report(page, "事故");
  await expect(dialog(page).getByText("已记录当前位置")).toBeVisible();
});

test("who stands still for minutes can report, or hears why not", async ({ page, clock }) => {
  await openMap(page);
  await clock.runFor(180_000);
  await report(page, "事故");
  await button(page, "直接报料").tap();
  await expect(thanks(page)).toBeVisible();

  await setPhone(page, { accuracy: 2000 });
  await clock.runFor(180_000);
  await report(page, "拥堵");
  await expect(dialog(page)).toContainText("上报事件需要知道您的精确位置", { timeout: 10_000 });
});

test("a phone that knows its place only roughly reports nothing, and its user hears why", async ({ page, clock }) => {
  const posts = watchPosts(page);
  const real = { longitude: 110.0357, latitude: 30.0146 };
  await page.goto("/");
  await untilOpen(page);
  await setPhone(page, { ...real, longitude: real.longitude + 0.02, accuracy: 2000 });
  await page.goto(addressOf("SetupRoadSpeedView"));
  await report(page, "事故");
  await expect(dialog(page).getByText("正在获取当前位置")).toBeVisible();
  await clock.runFor(12_000);
  await expect(dialog(page)).toContainText("上报事件需要知道您的精确位置");
  await takePictures(page, "roughReport");
  await button(page, "设置").tap();
  await expect(button(page, "直接报料")).toBeDisabled();
  await setPhone(page, { ...real, accuracy: 20 });
  await expect(dialog(page).getByText("已记录当前位置")).toBeVisible();
  await button(page, "直接报料").tap();
  await expect(thanks(page)).toBeVisible();

  const speak = async () => {
    const letGo = await hold(page);
    await expect(page.getByText("结束后发送")).toBeVisible();
    await clock.runFor(3000);
    await letGo();
  };
  await setPhone(page, { longitude: real.longitude + 0.05, accuracy: 2000 });
  await clock.runFor(14_000);
  await speak();
  await expect(page.getByText("上报事件需要知道您的精确位置")).toBeVisible();
  await setPhone(page, { ...real, accuracy: 20 });
  await clock.runFor(4000);
  await speak();
  await expect.poll(() => posts.length).toBe(2);
  expect(posts.map((fields) => [Number(fields.get("lng")), Number(fields.get("lat"))])).toEqual(
    Array(2).fill(Object.values(real)),
  );
});

test("who holds the button speaks to all others, for 15 s at most", async ({ page, browser, clock }) => {
  await openMap(page);
  const posts = watchPosts(page);
  const calls = () => page.evaluate(() => [...(standIn?.calls.keys() ?? [])].map((call) => call.replace(/\(.*/s, "")));

  await stopTime(page, clock);
  let letGo = await hold(page);
  await page.waitForTimeout(100); // the browser takes a tap at once after a quick finger for its end
  await letGo();
  await clock.resume();
  await expect(page.getByText("录音时间太短")).toBeVisible();
  expect(await calls()).not.toContain("startRecord");

  letGo = await hold(page);
  await expect(page.getByText("结束后发送")).toBeVisible();
  await clock.runFor(1000);
  await letGo();
  await expect(page.getByText("录音时间太短")).toBeVisible();
  expect(await calls()).toContain("delFile");

  letGo = await hold(page);
  await expect(page.getByText("结束后发送")).toBeVisible();
  await clock.runFor(5000);
  // Takes back what was said; the next press closes the menu
  await pressBack(page);
  await expect(page.getByText("结束后发送")).toBeHidden();
  await letGo();
  await pressBack(page);

  letGo = await hold(page);
  await expect(page.getByText("结束后发送")).toBeVisible();
  await clock.runFor(20_000);
  expect(posts).toEqual([]);
  await letGo();
  await expect(thanks(page)).toBeVisible();
  expect(posts.map((fields) => fields.get("type"))).toEqual(["7"]);
  await ownMark(page, "语音").tap();
  await expect(page.getByText("播报路况")).toBeVisible();

  const other = await openOtherPhone(page, browser);
  await openMap(other);
  await button(other, "语音").tap();
  await expect(other.getByText(/播报路况00:0\d/)).toBeVisible();
  await other.close();
});
