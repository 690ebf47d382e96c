import type { Page, Route } from "@playwright/test";
import { toDayText } from "../../server/cityTime";
import { addressOf, expect, setPhone, swipe, test } from "../app";
import { openSample, untilOpen, untilQuiet } from "../openSample";
import { holdAnswers, logIn, nextCall, sendNews, waitingOrders } from "../server";

const tile = (page: Page, name: string) => page.getByRole("button", { name });

/** The numbers in the user's panel, as they stand there. */
const counters = (page: Page) => page.locator(".home_HomeSecondComponent_fp");

const pullDown = (page: Page) => swipe(page, [200, 300], [200, 500]);

test("at the second start all stands there before the server has said more than who it is", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await expect(counters(page)).toHaveText(/3\s*笔\s*车辆违法\s*9\s*分\s*驾驶证\s*126\s*天\s*车辆年检/);
  await expect(tile(page, "限行管制")).toContainText(/您的车辆尾号是6.*\d\d:\d\d/s);
  // What the phone has fetched by now counts for the order of the next visit
  await expect(tile(page, "拍违停")).toContainText("已受理");
  await expect(tile(page, "车辆保险")).toContainText("自己修");
  await tile(page, "我").tap();
  await untilOpen(page);
  await page.goBack();
  await untilOpen(page);
  const first = await page.locator("main").ariaSnapshot();

  let calls = 0;
  await page.route("**/remote/**", (route) => (calls++ ? undefined : route.continue()));
  await page.reload();
  await expect(counters(page)).toBeVisible();
  expect(await page.locator("main").ariaSnapshot()).toBe(first);
});

test("news that come after the day's restriction stand in their tiles, too", async ({ page }) => {
  const letRestrictionCome = await holdAnswers(page, "getVehicleLimitLine2");
  const letNewsCome = await holdAnswers(page, "getAllServiceInfosByServiceTypeV2");
  await logIn(page);
  await page.goto("/");
  await expect(tile(page, "车辆保险")).toContainText("提前续保");
  letRestrictionCome();
  await expect(tile(page, "限行管制")).toContainText("您的车辆尾号是6");
  letNewsCome();
  await expect(tile(page, "车辆保险")).toContainText("自己修");
});

test("a pull brings what is new, but not right after the list has looked itself", async ({ page, clock }) => {
  await logIn(page);
  await page.goto("/");
  await expect(tile(page, "车辆违章")).toContainText("4");
  // The server counts in whole seconds
  await page.waitForTimeout(1000);
  await sendNews(page, "clwz");
  await pullDown(page);
  await expect(page.getByText("下拉刷新")).toBeHidden();
  await expect(tile(page, "车辆违章")).toContainText("4");
  await clock.fastForward(21_000);
  await pullDown(page);
  await expect(page.locator(".home_SelectWidgetList button").first()).toContainText(/5\s*车辆违章/);
});

test("without the services the page says so, and a pull brings them at once", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getAppServices", reply: { status: 500, text: "" } });
  await page.goto("/");
  await expect(page.getByText("网络不给力!")).toBeVisible();
  await pullDown(page);
  await expect(tile(page, "车辆违章")).toBeVisible();
});

test("another vehicle brings its own numbers and restrictions", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await expect(counters(page)).toContainText("126");
  await page.goto(addressOf("SetupSelectRegisterCarView"));
  await page.reload();
  // Before the server has said more, the phone knows the day's restrictions
  await nextCall(page, { method: "getServiceInfosV2", delay: 1 });
  await page.getByText("特A5R721").tap();
  await page.getByRole("button", { name: "提交" }).tap();
  await untilOpen(page);
  await expect(page.getByText("特A5R721", { exact: true })).toBeVisible();
  await expect(counters(page)).toHaveText(/1\s*笔\s*车辆违法\s*9\s*分\s*驾驶证\s*41\s*天\s*车辆年检/);
  // For the page of the restrictions
  const stored = () => page.evaluate(() => Object.entries(localStorage).join());
  await expect.poll(stored).toMatch(/LimitRemindInfo[^ ]*您的车辆尾号是1/);
  await expect(tile(page, "限行管制")).toContainText("您的车辆尾号是1");
  await expect(tile(page, "限行管制")).toHaveAccessibleName(/^4条新消息/);
});

test("who has gone home before his change of vehicle is answered finds its restrictions there, too", async ({
  page,
}) => {
  await logIn(page);
  await page.goto("/");
  await expect(tile(page, "限行管制")).toHaveAccessibleName(/^3条新消息/);
  await openSample(page, "SetupSelectRegisterCarView");
  await page.getByText("特A5R721").tap();
  await nextCall(page, { method: "addUserVeh", delay: 2 });
  await page.getByRole("button", { name: "提交" }).tap();
  await page.goBack();
  await expect(tile(page, "限行管制")).toContainText("您的车辆尾号是6");
  await expect(tile(page, "限行管制")).toContainText("您的车辆尾号是1");
  await expect(tile(page, "限行管制")).toHaveAccessibleName(/^4条新消息/);
});

test("who comes back the next day finds yesterday's messages as yesterday's", async ({ page, clock }) => {
  await logIn(page);
  await page.goto("/");
  await expect(tile(page, "限行管制")).toContainText(/\d\d:\d\d/);
  await page.evaluate(() => standIn?.leave());
  await clock.fastForward("24:00:00");
  await page.evaluate(() => standIn?.comeBack());
  await expect(tile(page, "限行管制")).toContainText("昨天");
});

test("a new day has its own restriction, also shortly after the phone has asked for the last one's", async ({
  page,
  clock,
}) => {
  const midnight = Date.parse(`${toDayText(1)}T00:00:00+08:00`);
  await clock.setSystemTime(midnight - 60_000);
  await logIn(page);
  await page.goto("/");
  await expect(tile(page, "限行管制")).toContainText("您的车辆尾号是6");
  await untilQuiet(page);
  await nextCall(page, { method: "getServiceInfosV2" });
  await clock.fastForward(120_000);
  await expect.poll(() => waitingOrders(page)).toBe(0);
});

test("after a night without a network yesterday's restriction is yesterday's, and its return brings the news", async ({
  page,
  clock,
}) => {
  await logIn(page);
  await page.goto("/");
  await expect(tile(page, "限行管制")).toContainText(/\d\d:\d\d/);
  await untilQuiet(page);
  await page.evaluate(() => standIn?.leave());
  const hanging: Route[] = [];
  let isBad = true;
  await page.route("**/remote/**", (route) => (isBad ? void hanging.push(route) : route.continue()));
  await clock.fastForward("24:00:00");
  await expect.poll(() => hanging.length).toBeGreaterThan(1);
  await setPhone(page, { network: false });
  await page.evaluate(() => standIn?.comeBack());
  await expect(tile(page, "限行管制")).toContainText("昨天");
  await sendNews(page, "clwz");
  isBad = false;
  await setPhone(page, { network: true });
  // What hung on the bad line breaks off only now; nobody has asked the same meanwhile
  for (const route of hanging) await route.abort();
  await expect(page.locator(".home_SelectWidgetList button").first()).toContainText(/5\s*车辆违章/);
});

test("at the first visit the tiles wait for the news, which bring them into order, but not for long", async ({
  page,
  clock,
}) => {
  await logIn(page);
  await nextCall(page, { method: "getServiceInfosV2", silence: true });
  await clock.pauseAt(Date.now() + 60_000);
  await page.goto("/");
  // The page's time goes on only here
  await expect(async () => {
    await clock.runFor(50);
    expect(await waitingOrders(page)).toBe(0);
  }).toPass({ intervals: [50] });
  await clock.runFor(500);
  await expect(page.locator(".home_waiting")).toBeVisible();
  await clock.runFor(1500);
  await expect(tile(page, "车辆违章")).toBeVisible();
});

test("what is new counts once, however often the page opens and whatever gets lost", async ({ page, clock }) => {
  await logIn(page);
  await nextCall(page, { method: "getServiceInfosV2", delay: 1 });
  for (let calls = 0; calls < 9; calls++) {
    await nextCall(page, { method: "getAllServiceInfosByServiceTypeV2", reply: { status: 500, text: "" } });
  }
  await page.goto("/");
  await expect(counters(page)).toContainText("126");
  await tile(page, "我").tap();
  await expect(page).toHaveURL(addressOf("SetupRealNameUserView"));
  await page.goBack();
  // Their order depends on the time of day, and on what came last
  const badges = async () =>
    (await page.locator(".home_SelectWidgetList").getByRole("img").allTextContents()).toSorted();
  const all = ["1", "1", "1", "2", "3", "3", "3", "4", "9"];
  await expect.poll(badges).toEqual(all);
  await clock.fastForward(21_000);
  await pullDown(page);
  await expect(page.getByText("下拉刷新")).toBeHidden();
  expect(await badges()).toEqual(all);
});

test("the violations are asked for once, and again when a message tells of a new one", async ({ page, clock }) => {
  await logIn(page);
  for (let calls = 0; calls < 2; calls++) await nextCall(page, { method: "queryTraffs" });
  await page.goto("/");
  await expect(tile(page, "车辆违章")).toContainText("4");
  await untilQuiet(page);
  expect(await waitingOrders(page)).toBe(1);
  await page.waitForTimeout(1000);
  await sendNews(page, "clwz");
  await clock.fastForward(21_000);
  await pullDown(page);
  await expect(counters(page)).toContainText(/4\s*笔/);
});

test("a new fine that got lost on its way comes when its service is opened", async ({ page, clock }) => {
  await logIn(page);
  await page.goto("/");
  await expect(tile(page, "车辆违章")).toContainText("4");
  await untilQuiet(page);
  await sendNews(page, "clwz");
  for (const method of ["getAllServiceInfosByServiceTypeV2", "getPushMessage"])
    await nextCall(page, { method, reply: { status: 500, text: "" } });
  await clock.fastForward(21_000);
  await pullDown(page);
  await expect(tile(page, "车辆违章")).toContainText("5");
  await expect.poll(() => waitingOrders(page)).toBe(0);
  await tile(page, "车辆违章").tap();
  await expect(page.getByText("电子警察", { exact: true })).toHaveCount(5);
  await page.goBack();
  await expect(tile(page, "车辆违章").getByRole("img")).toBeHidden();
});

test("news that hadn't come when the app was closed come at its next start", async ({ page }) => {
  await logIn(page);
  // The home page asks for the news of three services at a time
  for (let calls = 0; calls < 3; calls++) {
    await nextCall(page, { method: "getAllServiceInfosByServiceTypeV2", silence: true });
  }
  await page.goto("/");
  await expect(tile(page, "行车记录").getByRole("img")).toHaveText("2");
  await expect.poll(() => waitingOrders(page)).toBe(0);
  await page.goto("about:blank");
  await page.goto("/");
  await untilQuiet(page);
  await tile(page, "行车记录").tap();
  await expect(page.getByText("喜欢的行车视频，请点旁边向下的箭头")).toBeVisible();
  await page.goBack();
  await expect(tile(page, "行车记录").getByRole("img")).toBeHidden();
});

test("on a phone whose clock is an hour fast, today's news are new", async ({ page, clock }) => {
  await logIn(page);
  await page.goto("/");
  await clock.fastForward("01:00:00");
  await page.reload();
  await untilQuiet(page);
  await tile(page, "交管新闻").tap();
  await expect(page.getByText("今早霁江江面有雾")).toBeVisible();
  await page.goBack();
  await expect(tile(page, "交管新闻").getByRole("img")).toBeHidden();
  await sendNews(page, "jgxw_close");
  await clock.fastForward(21_000);
  await pullDown(page);
  await expect(tile(page, "交管新闻").getByRole("img")).toHaveText("1");
});

test("when the points were cleared and the inspection was due, the numbers are asked for again", async ({
  page,
  clock,
}) => {
  await logIn(page);
  await page.goto("/");
  await expect(counters(page)).toContainText("126");
  await nextCall(page, { method: "queryTraffs" });
  await nextCall(page, { method: "queryJsz" });
  await clock.fastForward(365 * 86_400_000);
  await expect.poll(() => waitingOrders(page)).toBe(0);
});

test("numbers that didn't come at first come with a pull", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "queryTraffs", reply: { status: 500, text: "" } });
  await nextCall(page, { method: "queryJsz", reply: { status: 500, text: "" } });
  await page.goto("/");
  await untilQuiet(page);
  await expect(counters(page)).toHaveText(/-\s*笔.*-\s*分.*-\s*天/s);
  await pullDown(page);
  await expect(counters(page)).toHaveText(/3\s*笔.*9\s*分.*126\s*天/s);
});

test("the day's restrictions are asked for also when another day's are known", async ({ page }) => {
  await logIn(page);
  await page.addInitScript(() => {
    const infos = [{ queryDate: "2013-01-31", info: [] }];
    localStorage['LimitInfos.{"city":"Varnholt市"}'] ??= JSON.stringify({ lastModified: String(Date.now()), infos });
  });
  await page.goto("/");
  const stored = () => page.evaluate(() => Object.entries(localStorage).join());
  await expect.poll(stored).toMatch(/LimitRemindInfo[^ ]*您的车辆尾号是/);
});

test("the way back from a service leads to where its tile stands", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await untilQuiet(page);
  const list = page.locator(".ui-scroll");
  const top = await list.evaluate((list) => {
    list.scrollTo(0, list.scrollHeight);
    return list.scrollTop;
  });
  expect(top).toBeGreaterThan(50);
  const tiles = page.locator(".home_SelectWidgetList button");
  await tiles.last().tap();
  await untilOpen(page);
  await page.getByRole("button", { name: "服务", exact: true }).tap();
  await expect(tiles.last()).toBeVisible();
  await untilOpen(page);
  await expect.poll(() => list.evaluate(({ scrollTop }) => scrollTop)).toBe(top);
});

test("on its side the phone shows more than the user's panel", async ({ page }) => {
  await logIn(page);
  await page.setViewportSize({ width: 740, height: 360 });
  await page.goto("/");
  await tile(page, "车辆保险").scrollIntoViewIfNeeded();
  await expect(counters(page)).not.toBeInViewport();
});

test("what comes after a logout is kept for nobody else", async ({ page }) => {
  await logIn(page);
  const letCome = await holdAnswers(page, "getAllServiceInfosByServiceTypeV2");
  await page.goto("/");
  await expect(tile(page, "车辆违章")).toContainText("4");
  await nextCall(page, { method: "current", result: null });
  await page.evaluate(() => standIn?.leave());
  await page.evaluate(() => standIn?.comeBack());
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  letCome();
  await untilQuiet(page);
  expect(await page.evaluate(() => Object.keys(localStorage).join())).not.toContain("LocalUserAdviseInfo");
});

test("a user without a vehicle has to register one first", async ({ page }) => {
  await logIn(page, "13800010002");
  await page.goto("/");
  await expect(page).toHaveURL(addressOf("SetupRegisterCarView"));
});

test("a start without a network ends before the login", async ({ page }) => {
  await logIn(page);
  await page.addInitScript(() => {
    sessionStorage.phone = '{"network":false}';
  });
  await page.goto("/");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test("the open page stays as it is without a network, and says so", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await expect(tile(page, "车辆违章")).toBeVisible();
  await setPhone(page, { network: false });
  await expect(page.getByText("网络连接不可用")).toBeVisible();
  await expect(tile(page, "车辆违章")).toBeVisible();
  await setPhone(page, { network: true });
  await expect(page.getByText("网络连接不可用")).toBeHidden();
});

test("the tabs lead to the main parts of the app, the own one nowhere", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  const list = page.locator(".ui-scroll");
  await expect(tile(page, "车辆违章")).toBeVisible();
  await list.evaluate((element) => element.scrollTo(0, 100));
  await tile(page, "服务").first().tap();
  expect(await list.evaluate(({ scrollTop }) => scrollTop)).toBe(100);
  await tile(page, "路上").tap();
  await expect(page).toHaveURL(addressOf("SetupRoadSpeedView"));
});

test("the choice of the city knows the cities also when it is the first screen", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupChooseCityView"));
  await page.getByRole("button", { name: "Varnholt市" }).tap();
  await expect(tile(page, "车辆违章")).toBeVisible();
});
