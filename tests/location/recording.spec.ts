import type { Clock, Page } from "@playwright/test";
import type * as roadMap from "../../mobile/client/location/roadMap";
import type { MyRoadLineInfo } from "../../mobile/shared/model/cb/MyRoadLineInfo";
import type { UUser } from "../../mobile/shared/model/UUser";
import { RoadRemoteService } from "../../mobile/shared/RoadRemoteService";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { addressOf, expect, setPhone, submitLogin, tapTwice, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { callServer, logIn, nextCall } from "../server";

const startButton = (page: Page) => page.getByRole("button", { name: "开始记录" });
const onMap = new RegExp(`${addressOf("SetupRoadSpeedView").slice(1)}$`);

/** Drives north at 10 m/s. */
async function drive(page: Page, clock: Clock, seconds: number) {
  for (let second = 0; second < seconds; second += 2) {
    await page.evaluate(() => standIn?.set({ latitude: standIn.settings.latitude + 20 / 111_195 }));
    await clock.runFor(2000);
  }
}

/** What the server has of the user's drives. */
async function findDrives(page: Page) {
  const { userId } = (await callServer(page, UserRemoteService, "current")) as UUser;
  const name = "getMyAllRoadLineInfo";
  const drives = (await callServer(page, RoadRemoteService, name, String(userId))) as MyRoadLineInfo[];
  for (const drive of drives) drive.unpack();
  return drives;
}

const openIntro = (page: Page) => page.goto(addressOf("SetupJlxcExplainView"));

test("a drive stands whole on the server, though a part failed and its end came without a network", async ({
  page,
  clock,
}) => {
  await logIn(page, "13800010001");
  await openIntro(page);
  await tapTwice(page, startButton(page));
  await clock.runFor(1000);
  await expect(page).toHaveURL(onMap);
  await drive(page, clock, 62);
  await expect.poll(async () => (await findDrives(page)).length).toBe(1);
  await nextCall(page, { method: "uploadMyRoadLine", reply: { status: 502, text: "" } });
  await drive(page, clock, 60);
  await setPhone(page, { network: false });
  await drive(page, clock, 10);
  await page.goto(addressOf("SetupHomeView"));
  await clock.runFor(5000);
  await setPhone(page, { network: true });
  await expect(async () => {
    await clock.runFor(1000);
    const [last] = await findDrives(page);
    expect(last?.endStreet).toBeTruthy();
    expect(Number(last?.distance)).toBeGreaterThan(1250);
    expect(last?.linePoints?.length).toBeGreaterThan(62);
  }).toPass();
  expect(await findDrives(page)).toHaveLength(1);
  await expect(page.getByRole("alertdialog")).toBeHidden();
});

test("a drive that waits for the network outlives the app", async ({ page, clock }) => {
  await logIn(page, "13800010001");
  await openIntro(page);
  await startButton(page).tap();
  await clock.runFor(1000);
  await expect(page).toHaveURL(onMap);
  await setPhone(page, { network: false });
  await drive(page, clock, 30);
  await page.goto(addressOf("SetupHomeView"));
  await clock.runFor(5000);
  await page.reload();
  await untilOpen(page);
  await setPhone(page, { network: true });
  await expect(async () => {
    await clock.runFor(2000);
    const [only] = await findDrives(page);
    expect(Number(only?.distance)).toBeGreaterThan(200);
    expect(only?.endTime).toBeTruthy();
  }).toPass();
});

test("a guest logs in first, and then comes to the map", async ({ page }) => {
  await openIntro(page);
  await startButton(page).tap();
  await submitLogin(page, "13800010086");
  await expect(page).toHaveURL(onMap);
});

for (const { name, phone, text } of [
  { name: "the network", phone: { network: false }, text: "网络不给力，请检查您的网络" },
  { name: "GPS", phone: { gpsEnabled: false }, text: "请打开GPS,记录路线需要知道您的精确位置" },
  { name: "a position", phone: { positionAnswer: "time-out" }, text: "定位超时，请稍后重试" },
] as const) {
  test(`without ${name} nothing is recorded, and the user hears why`, async ({ page, clock }) => {
    await logIn(page);
    await page.goto("/");
    await untilOpen(page);
    await setPhone(page, phone);
    await openIntro(page);
    await clock.runFor(1000);
    await startButton(page).tap();
    await clock.runFor(5500);
    await expect(page.getByRole("alertdialog")).toContainText(text);
    await expect(page).not.toHaveURL(onMap);
  });
}

const minutesLeft = (page: Page) => page.getByAltText("行程分享剩余分钟");

/** Sends a friend the link of a trip that has just begun, and is on the map again. */
async function shareTrip(page: Page, clock: Clock) {
  await openSample<typeof roadMap>(page, "SetupRoadSpeedView", { loadShareInfo: true });
  await expect(async () => {
    await clock.runFor(500);
    await expect(page).toHaveURL(/SetupShareRoadView$/, { timeout: 100 });
  }).toPass();
  await page.getByRole("button", { name: "微信" }).tap();
  await expect(minutesLeft(page)).toBeVisible();
}

test("a trip is shared from its start, and ends when the user wants it to", async ({ page, clock }) => {
  await logIn(page, "13800010001");
  await shareTrip(page, clock);
  await drive(page, clock, 30);
  // The map goes with him
  await expect(page.getByRole("button", { name: "定位" })).toBeHidden();
  // The browser's way back doesn't end it
  await page.goBack();
  await clock.runFor(1000);
  await expect(page).toHaveURL(onMap);
  await expect(minutesLeft(page)).toBeVisible();
  const question = page.getByRole("alertdialog");
  await page.keyboard.press("Escape");
  await expect(question).toContainText("是否还继续分享行程？");
  // The phone's clock is put right: neither the minutes nor the back key wait until it has caught up
  await clock.setSystemTime((await page.evaluate(() => Date.now())) - 3_600_000);
  await clock.runFor(60_000);
  await expect(minutesLeft(page).locator("..")).toHaveText(/11\d/);
  await page.keyboard.press("Escape");
  await expect(question).toBeHidden();
  await clock.runFor(500);
  await page.keyboard.press("Escape");
  await page.getByRole("button", { name: "结束" }).tap();
  await expect(page).toHaveURL(/SetupHomeView$/);
  await clock.runFor(5000);
  await expect.poll(async () => (await findDrives(page)).length).toBe(1);
});

test("a trip without positions ends, and its minutes go with it", async ({ page, clock }) => {
  await logIn(page, "13800010001");
  await shareTrip(page, clock);
  await drive(page, clock, 10);
  await setPhone(page, { positionAnswer: "time-out" });
  await clock.fastForward(300_000);
  await clock.runFor(4000);
  await expect(page.getByRole("alertdialog")).toContainText("由于无法获取到您的位置");
  await expect(minutesLeft(page)).toHaveCount(0);
});
