import type { CDPSession, Page } from "@playwright/test";
import { addressOf, expect, setPhone, stopTime, swipe, takePictures, test } from "../app";
import { logIn } from "../server";

const map = (page: Page) => page.getByRole("region", { name: "地图" });
const terminal = (page: Page, name = "云桥便民大厅") => map(page).getByRole("button", { name });

/** Puts two fingers on the map, moves them step by step and takes them off. */
async function touch(browser: CDPSession, ...distances: number[]) {
  for (const [i, distance] of distances.entries())
    await browser.send("Input.dispatchTouchEvent", {
      type: i ? "touchMove" : "touchStart",
      touchPoints: [-1, 1].map((side) => ({ x: 195 + (side * distance) / 2, y: 250 })),
    });
  await browser.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
}

/** How far a terminal's tip is from the middle of the map. */
async function distanceFromMiddle(page: Page, name: string) {
  const [mark, ground] = [await terminal(page, name).boundingBox(), await map(page).boundingBox()];
  if (!mark || !ground) return Number.POSITIVE_INFINITY;
  return Math.hypot(
    mark.x + mark.width / 2 - ground.x - ground.width / 2,
    mark.y + mark.height - ground.y - ground.height / 2,
  );
}

test("a resident looks for a terminal and reads where it is", async ({ page }) => {
  await page.goto(addressOf("SetupSearchTermialMapView"));
  await takePictures(page, "terminalSearch");
  await page.getByRole("button", { name: "查询终端机网点" }).tap();
  await terminal(page).tap();
  await expect(map(page).getByText("网点：云桥便民大厅")).toBeVisible();
  await expect(map(page).getByText("地址：云桥路718号")).toBeVisible();
  await takePictures(page, "terminalMap");

  // A tap elsewhere closes it
  await map(page).tap({ position: { x: 40, y: 40 } });
  await expect(map(page).getByText("网点：")).toBeHidden();

  // Beyond the edge of the window it has no mark until the map comes there
  await expect(terminal(page, "苇湖社区服务站")).toHaveCount(0);
  await page.getByRole("button", { name: "缩小" }).tap();
  await page.getByRole("button", { name: "缩小" }).tap();
  await expect(terminal(page, "苇湖社区服务站")).toBeVisible();
});

test("two fingers zoom the map, and don't push it away where it ends", async ({ page }) => {
  await page.goto(addressOf("SetupTerminalMapView"));
  await expect(terminal(page)).toBeVisible();
  const browser = await page.context().newCDPSession(page);
  await touch(browser, 200, 150, 100);
  await touch(browser, 200, 150, 100); // before the map has settled
  await expect(map(page).getByText("1公里")).toBeVisible();
  const place = await distanceFromMiddle(page, "云桥便民大厅");
  await touch(browser, 300, 150, 50);
  await page.waitForTimeout(600); // a map that was pushed away would have got there
  expect(await distanceFromMiddle(page, "云桥便民大厅")).toBeCloseTo(place, 0);
});

test("without a network the map shows the list of the day", async ({ page }) => {
  await page.goto(addressOf("SetupTerminalMapView"));
  await expect(terminal(page)).toBeVisible();
  await setPhone(page, { network: false });
  await page.goto(addressOf("SetupSearchTermialMapView"));
  await page.goto(addressOf("SetupTerminalMapView"));
  await expect(terminal(page)).toBeVisible();
});

test("where the map can't load, a notice stands in its place", async ({ page }) => {
  await page.goto(addressOf("SetupTerminalMapView"));
  await setPhone(page, { mapLoads: false });
  await expect(page.getByText("网络不给力,稍后再试试吧!")).toBeVisible();
  await takePictures(page, "noMap");
  await setPhone(page, { mapLoads: true });
  await expect(terminal(page)).toBeVisible();
});

test("a map that doesn't come can be asked for again, and still comes late", async ({ page, clock }) => {
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  await page.route(/CityMap.*js/, async (route) => {
    await arrived;
    await route.continue();
  });
  await page.goto(addressOf("SetupTerminalMapView"));
  await expect(page.getByRole("status", { name: "努力加载中..." })).toBeVisible();
  await clock.runFor(11_000);
  await expect(page.getByRole("button", { name: "重试" })).toBeVisible();
  arrive();
  await expect(terminal(page)).toBeVisible();
});

for (const gpsFitsMap of [true, false])
  test(`the locate button leads to the phone's place (${gpsFitsMap ? "as the map counts" : "converted"})`, async ({
    page,
  }) => {
    await page.goto(addressOf("SetupTerminalMapView"));
    await expect(terminal(page)).toBeVisible();
    await setPhone(page, { gpsFitsMap, longitude: 110.01043, latitude: 30.0002 });
    const locate = page.getByRole("button", { name: "定位" });
    await locate.tap();
    await expect.poll(() => distanceFromMiddle(page, "书院社区服务站")).toBeLessThan(3);
    await expect(locate).toBeHidden();
  });

test("the locate button says why there is no position, and stays where the map knows no address", async ({ page }) => {
  await page.goto(addressOf("SetupTerminalMapView"));
  await expect(terminal(page)).toBeVisible();
  const locate = page.getByRole("button", { name: "定位" });
  for (const [change, words] of [
    [{ positionAnswer: "refusal" }, "您不允许地理定位"],
    [{ positionAnswer: "time-out" }, "定位超时"],
    [{ gpsEnabled: false }, "无法获取当前位置"],
  ] as const) {
    await setPhone(page, change);
    await locate.tap();
    await expect(page.getByText(words)).toBeVisible();
  }
  await setPhone(page, { gpsEnabled: true, positionAnswer: "position", longitude: 116.4, latitude: 39.9 });
  await locate.tap();
  await expect(page.getByText("正在定位您的位置...")).toBeVisible();
  await page.waitForTimeout(600); // the phone answers after half of it
  await expect(locate).toBeVisible();
  await expect(terminal(page)).toBeVisible();
});

for (const view of ["SetupRoadSpeedView", "SetupTerminalMapView", "SetupMountPointView"] as const)
  test(`who moves the map after he has asked for his place looks at something else: ${view}`, async ({
    page,
    clock,
  }) => {
    await logIn(page);
    await page.goto(addressOf(view));
    const locate = page.getByRole("button", { name: "定位" });
    await expect(map(page)).toBeVisible();
    await clock.runFor(3000);
    const place = () => page.locator(".leaflet-map-pane").evaluate((ground) => ground.getBoundingClientRect().x);
    await swipe(page, [300, 500], [100, 300]);
    await expect(locate).toBeVisible();
    await stopTime(page, clock);
    await locate.tap();
    const phone = await page.context().newCDPSession(page);
    for (const x of [100, 120, 160, 200])
      await phone.send("Input.dispatchTouchEvent", {
        type: x === 100 ? "touchStart" : "touchMove",
        touchPoints: [{ x, y: 400 }],
      });
    await clock.runFor(50);
    await phone.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
    const moved = await place();
    await clock.runFor(2000);
    expect(await place()).toBeCloseTo(moved, 0);
    await expect(locate).toBeVisible();
  });

test("fifty visits leave nothing behind", async ({ page }) => {
  test.slow();
  const browser = await page.context().newCDPSession(page);
  await browser.send("Performance.enable");
  const countLeft = async () => {
    await browser.send("HeapProfiler.collectGarbage");
    const { metrics } = await browser.send("Performance.getMetrics");
    const counted = metrics.filter(({ name }) => name === "Nodes" || name === "JSEventListeners");
    return counted.reduce((sum, { value }) => sum + value, 0);
  };
  const visit = async (times: number) => {
    for (let i = 0; i < times; i++) {
      await page.goto(addressOf("SetupTerminalMapView"));
      await terminal(page).tap();
      await touch(browser, 100);
      await page.goto(addressOf("SetupSearchTermialMapView"));
      await expect(page.getByRole("button", { name: "查询终端机网点" })).toBeVisible();
    }
  };
  await visit(5);
  await page.waitForTimeout(1000); // until the last visit is cleared away too
  const left = await countLeft();
  await visit(50);
  await expect.poll(countLeft).toBeLessThan(left + 50);
});
