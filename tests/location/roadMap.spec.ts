import type { Page } from "@playwright/test";
import { edition } from "../../settings.json";
import { addressOf, expect, setPhone, swipe, takePictures, test } from "../app";
import { untilOpen } from "../openSample";
import { logIn, nextCall, setRoadHour, waitingOrders } from "../server";

const map = (page: Page) => page.getByRole("region", { name: "地图" });
const ownMark = (page: Page) => map(page).getByRole("img", { name: "我的位置" });
const locateButton = (page: Page) => page.getByRole("button", { name: "定位" });
const signs = (page: Page) => map(page).getByText("Km/h");

/** How far the user's mark is from the middle of the map. */
async function markFromMiddle(page: Page) {
  const [mark, ground] = [await ownMark(page).boundingBox(), await map(page).boundingBox()];
  if (!mark || !ground) return Number.POSITIVE_INFINITY;
  return Math.hypot(
    mark.x + mark.width / 2 - ground.x - ground.width / 2,
    mark.y + mark.height / 2 - ground.y - ground.height / 2,
  );
}

const openMap = (page: Page) => page.goto(addressOf("SetupRoadSpeedView"));

test.beforeEach(({ page }) => setRoadHour(page, 8));

test("a driver sees jams, the bridges closed to him and himself, looks around and comes back to himself", async ({
  page,
  clock,
}) => {
  await logIn(page, "13800010001");
  await page.goto("/");
  await page.getByRole("button", { name: "路上" }).tap();
  await expect(signs(page).first()).toBeVisible();
  await expect.poll(() => markFromMiddle(page)).toBeLessThan(2);
  await expect(locateButton(page)).toBeHidden();
  const isOddDay = new Date(Date.now() + 28_800_000).getUTCDate() % 2 === 1;
  await expect(page.getByText("Oskelbrug、Hennetbrug")).toBeVisible({ visible: isOddDay });
  await takePictures(page, "roadMap");

  await swipe(page, [300, 500], [100, 200]);
  await expect(locateButton(page)).toBeVisible();
  await setPhone(page, { latitude: 30.003 });
  await clock.runFor(2500); // the map would have followed by now
  expect(await markFromMiddle(page)).toBeGreaterThan(100);
  await locateButton(page).tap();
  await expect.poll(() => markFromMiddle(page)).toBeLessThan(2);

  // A finger that lies on the map holds it
  const phone = await page.context().newCDPSession(page);
  await phone.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [{ x: 200, y: 500 }] });
  await setPhone(page, { latitude: 30.001 });
  await expect.poll(() => markFromMiddle(page)).toBeGreaterThan(50);
  await clock.runFor(2500);
  expect(await markFromMiddle(page)).toBeGreaterThan(50);
  await phone.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  await expect.poll(() => markFromMiddle(page)).toBeLessThan(2);

  // Where he was a moment ago is still known
  await swipe(page, [300, 500], [100, 200]);
  await page.getByRole("button", { name: "服务" }).tap();
  await setPhone(page, { positionAnswer: "time-out" });
  await page.getByRole("button", { name: "路上" }).tap();
  await expect(ownMark(page)).toBeVisible();
});

test("the mark leads on at a red light, and is with the driver again after a sleep of his phone", async ({
  page,
  clock,
}) => {
  await logIn(page);
  await openMap(page);
  await expect(async () => {
    await clock.runFor(1000);
    await expect(ownMark(page)).toBeVisible({ timeout: 100 });
  }).toPass();
  const turn = () => ownMark(page).evaluate((mark) => mark.style.rotate);
  const lng = Number(edition.mapCenterLng);
  for (const step of [1, 2, 3, 4]) {
    await setPhone(page, { longitude: lng + step * 0.0003 });
    await clock.runFor(4000);
  }
  expect(await turn()).toBe("90deg");
  await clock.runFor(34_000);
  expect(await turn()).toBe("90deg");

  const town = lng + 0.13; // 12 km further
  await clock.fastForward(600_000);
  await setPhone(page, { longitude: town });
  // No car can have driven there: after half a minute another drive begins, and the mark comes along
  await clock.runFor(60_000);
  await expect.poll(() => markFromMiddle(page)).toBeLessThan(2);
  // The map keeps its place for the next visit
  await page.getByRole("button", { name: "服务" }).tap();
  await expect
    .poll(() => page.evaluate(() => JSON.parse(localStorage["LastMapCenter.{}"] ?? "{}").lng))
    .toBeCloseTo(town, 4);
});

test("roads come as soon as the server answers, also to a guest who stands still", async ({ page, clock }) => {
  await nextCall(page, { method: "getLocation", reply: { status: 500, text: "" } });
  await nextCall(page, { method: "getRoadLineNum", reply: { status: 500, text: "" } });
  await nextCall(page, { method: "getAllRoadLineInfo", reply: { status: 500, text: "" } });
  await openMap(page);
  await expect(async () => {
    await clock.runFor(1000);
    await expect(signs(page).first()).toBeVisible({ timeout: 100 });
  }).toPass();
  expect(await waitingOrders(page)).toBe(0);
});

for (const { name, phone, text } of [
  { name: "refused", phone: { positionAnswer: "refusal" }, text: "您不允许地理定位" },
  { name: "silent", phone: { positionAnswer: "time-out" }, text: "定位超时" },
] as const) {
  test(`with a position that is ${name} the map is there, and says so once`, async ({ page, clock }) => {
    await page.goto("/");
    await untilOpen(page);
    await setPhone(page, phone);
    await openMap(page);
    await expect(page.getByText(text)).toBeVisible();
    await expect(signs(page).first()).toBeVisible();
    await expect(page.getByText(text)).toBeHidden();
    await clock.runFor(4500); // the next failures
    await expect(page.getByText(text)).toBeHidden();
  });
}

test("coarse positions mark the user, too; who is here for the first time sees the city before", async ({
  page,
  clock,
}) => {
  await page.goto("/");
  await untilOpen(page);
  await setPhone(page, { accuracy: 400 });
  await page.evaluate(() => localStorage.removeItem("LastMapCenter.{}"));
  await openMap(page);
  await expect.poll(() => markFromMiddle(page)).toBeLessThan(2);
  await setPhone(page, { latitude: 30.003 });
  await clock.runFor(2500);
  await expect.poll(() => markFromMiddle(page)).toBeLessThan(2);
});

test("without a network the map keeps its roads", async ({ page, clock }) => {
  await logIn(page);
  await openMap(page);
  await expect(signs(page).first()).toBeVisible();
  await setPhone(page, { network: false });
  await clock.runFor(5500);
  await expect(signs(page).first()).toBeVisible();
  await page.getByRole("button", { name: "服务" }).tap();
  await page.getByRole("button", { name: "路上" }).tap();
  await expect(page.getByRole("alertdialog")).toContainText("网络不给力，请检查您的网络");
  await setPhone(page, { network: true });
  await expect(page.getByRole("alertdialog")).toBeHidden();
  await expect(map(page)).toBeVisible();
});

test("where the map can't load, the back key leads home", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await setPhone(page, { mapLoads: false });
  await page.getByRole("button", { name: "路上" }).tap();
  await expect(page.getByText("网络不给力,稍后再试试吧!")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("who looks at another district while the line fails finds the roads around him again", async ({ page, clock }) => {
  const untilThere = (check: () => Promise<unknown>) =>
    expect(async () => {
      await clock.runFor(1000);
      await check();
    }).toPass();
  const seeSigns = () => expect(signs(page).first()).toBeVisible({ timeout: 100 });
  await logIn(page);
  await openMap(page);
  await untilThere(seeSigns);
  await nextCall(page, { method: "getAllRoadLineInfo", reply: { status: 500, text: "" } });
  for (let i = 0; i < 9; i++) await swipe(page, [370, 560], [20, 450]);
  await untilThere(async () => expect(await waitingOrders(page)).toBe(0));
  await locateButton(page).tap();
  await untilThere(seeSigns);
});
