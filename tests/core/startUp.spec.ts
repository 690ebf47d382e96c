import type { Route } from "@playwright/test";
import { addressOf, expect, pause, setPhone, store, submitLogin, test } from "../app";
import { logIn, nextCall, waitingOrders } from "../server";

test.describe("on a phone that has never seen the app", () => {
  test.use({ firstStart: true });

  test("the guide comes first, and only once", async ({ page }) => {
    await page.goto("/");
    await expect(page.getByRole("img", { name: "车辆违章" })).toBeVisible();
    await page.getByRole("img", { name: "车辆违章" }).tap();
    await page.getByRole("button", { name: "跳过" }).tap();
    await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
    await page.goto("/");
    await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  });

  test("the guide leads to the page for guests also who is logged in", async ({ page }) => {
    await logIn(page);
    await page.goto("/");
    await page.getByRole("img", { name: "车辆违章" }).tap();
    await page.getByRole("button", { name: "跳过" }).tap();
    await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  });
});

for (const [way, signal] of [
  ["the network returns", "online"],
  ["he returns to the app", "visibilitychange"],
] as const)
  test(`a resident whom the start didn't find comes home when ${way}`, async ({ page }) => {
    await logIn(page);
    await page.route("**/askForUser*", (route) => route.abort());
    await page.goto("/");
    await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
    await page.unroute("**/askForUser*");
    await nextCall(page, { method: "current", reply: { status: 500, text: "" } });
    await page.evaluate((signal) => dispatchEvent(new Event(signal)), signal);
    await expect.poll(() => waitingOrders(page)).toBe(0);
    // Phones say a moment too early that the network is back: the app asks again by itself
    if (signal !== "online") await page.evaluate((signal) => dispatchEvent(new Event(signal)), signal);
    await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
    // The page for guests is no step back
    await expect(page).toHaveURL(addressOf("SetupHomeView"));
  });

test("the start page asks who a returning resident is before the app is there, unless he has gone", async ({
  page,
}) => {
  await logIn(page);
  await page.goto("/");
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
  const left = () => page.evaluate(() => "FirstCall.{}" in localStorage);
  expect(await left()).toBe(true);

  const asked = page.waitForRequest("**/remote/user");
  await page.route("**/assets/index-*.js", async (route) => {
    await asked;
    await route.continue();
  });
  // The app takes that answer: it doesn't meet the second order
  await nextCall(page, { method: "current" });
  await nextCall(page, { method: "current", result: null });
  await page.reload();
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
  expect(await waitingOrders(page)).toBe(1);

  await pause(page, 16);
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  expect(await left()).toBe(false);
});

test("a first screen that doesn't come can be asked for again, and still comes late", async ({ page, clock }) => {
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  await page.route("**/SetupPreLoginView*.js", async (route) => {
    await arrived;
    await route.continue();
  });
  await page.goto("/");
  await expect(page.locator("#welcome")).toBeVisible();
  await clock.runFor(10_000);
  await page.getByRole("button", { name: "重试" }).tap();
  await expect(page.getByRole("status", { name: "努力加载中..." })).toBeVisible();
  await clock.runFor(10_000);
  await expect(page.getByRole("button", { name: "重试" })).toBeVisible();
  arrive();
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test("a user who is found while the page for guests is on its way comes home", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "current", reply: { status: 502, text: "" } });
  const asked = new Promise<Route>((hold) => page.route("**/SetupPreLoginView*.js", hold, { times: 1 }));
  await page.goto("/", { waitUntil: "commit" });
  const code = await asked;
  const found = page.waitForResponse("**/remote/user");
  await setPhone(page, { network: false });
  await setPhone(page, { network: true });
  await found;
  await code.continue();
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
});

test("a screen whose code is on its way says so", async ({ page }) => {
  // Nothing that comes with a screen or a box has arrived
  await page.route(/(SetupLoginView|dialog)-.*\.(js|css)/, () => {});
  await page.goto("/");
  await page.getByRole("button", { name: "登录" }).tap();
  await expect(page.getByRole("status", { name: "努力加载中..." }).locator("i")).toBeVisible();
});

test("the main tabs stay while the screen of one is on its way, and lead to another", async ({ page }) => {
  await logIn(page);
  await page.route("**/SetupRoadSpeedView-*.js", () => {});
  await page.goto("/");
  await page.getByRole("button", { name: "路上" }).tap();
  await expect(page.getByRole("status", { name: "努力加载中..." })).toBeVisible();
  await expect(page.getByRole("button", { name: "路上" })).toHaveAttribute("aria-current", "page");
  await expect(page.getByRole("button", { name: "返回" })).toBeHidden();
  await page.getByRole("button", { name: "知道" }).tap();
  await expect(page.getByRole("button", { name: "搜索" })).toBeVisible();
});

test("no address passes the gesture lock", async ({ page }) => {
  await logIn(page);
  const lock = { phoneNo: "13800010086", gesturePassword: ["0"], showGesturePassword: true };
  await store(page, {
    'GesturePasswordList.{"gesturePasswordList":[]}': JSON.stringify({ gesturePasswordList: [lock] }),
  });
  await page.goto(addressOf("SetupJszView"));
  await expect(page).toHaveURL("/");
});

test("a question stays open when the app comes back after a quarter of an hour", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
  await page.keyboard.press("ContextMenu");
  await page.getByRole("button", { name: "退出应用" }).tap();
  const answer = page.waitForResponse("**/remote/user");
  await pause(page, 16);
  await answer;
  await page.waitForTimeout(300);
  await expect(page.getByRole("alertdialog")).toContainText("是否安全退出应用?");
});

test("the back key counts only once the first screen stands there", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "current", delay: 1 });
  const asked = page.waitForRequest("**/remote/user");
  await page.goto(addressOf("SetupJszView"), { waitUntil: "commit" });
  await asked;
  await page.keyboard.press("Escape");
  await expect(page.getByRole("heading", { name: "驾驶证业务" })).toBeVisible();
  await expect(page).toHaveURL(addressOf("SetupJszView"));
});

test("after a quarter of an hour away only who is still logged in goes on", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
  await nextCall(page, { method: "current", result: null });
  await pause(page, 16);
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});

test("the phone's menu empties the cache, which also logs out, and says so", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
  const hasFilms = () =>
    page.evaluate(async () => {
      const storage = await navigator.storage.getDirectory();
      return storage.getDirectoryHandle("films").then(Boolean, () => false);
    });
  await page.evaluate(async () => {
    const storage = await navigator.storage.getDirectory();
    await storage.getDirectoryHandle("films", { create: true });
  });
  expect(await hasFilms()).toBe(true);
  await page.keyboard.press("ContextMenu");
  await page.getByRole("button", { name: "清空缓存" }).tap();
  await nextCall(page, { method: "unLogin", delay: 1 });
  const loggedOut = page.waitForResponse("**/remote/user");
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(page).toHaveURL(addressOf("SetupPreLoginView"));
  await expect(page.getByRole("alertdialog")).toContainText("清空应用缓存成功.");
  expect(await hasFilms()).toBe(false);
  await page.getByRole("button", { name: "确定" }).tap();
  await page.getByRole("button", { name: "注册" }).tap();
  await loggedOut;
  // A slow server neither says it again nor moves the user again
  await page.waitForTimeout(600);
  await expect(page.getByRole("alertdialog")).toBeHidden();
  await expect(page).toHaveURL(addressOf("SetupUserRegisterView"));
});

test("the network going and coming back is told once each", async ({ page }) => {
  await page.goto("/");
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  await page.evaluate(() => dispatchEvent(new Event("offline")));
  await expect(page.getByText("您的网络未连接!")).toBeVisible();
  await page.evaluate(() => dispatchEvent(new Event("online")));
  await expect(page.getByText("您的网络恢复正常!")).toBeVisible();
});

test("an error that nobody catches is reported with its screen, and the user hears of it", async ({ page, errors }) => {
  const reports: string[] = [];
  page.on("request", (request) => {
    if (request.url().endsWith("/version") && request.method() === "POST") reports.push(request.postData() ?? "");
  });
  await page.goto(addressOf("SetupChooseCityView"));
  await expect(page.getByRole("heading", { name: "选择城市" })).toBeVisible();
  await page.evaluate(() => {
    setTimeout(() => {
      throw new Error("on purpose");
    });
  });
  await expect(page.getByText("加载异常，上报错误信息！")).toBeVisible();
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  expect(errors.splice(0).join()).toContain("on purpose");
  expect(reports).toHaveLength(1);
});

test("a newer version is offered soon after the start, and what the user is reading stays", async ({ page, clock }) => {
  await nextCall(page, { method: "newVersion", result: "http://127.0.0.1:1/new" });
  await page.goto(addressOf("SetupLoginView"));
  await submitLogin(page, "1");
  const download = page.waitForEvent("popup");
  page.once("dialog", async (offer) => {
    expect(offer.message()).toContain("有版本更新,确定更新吗?");
    await offer.accept();
  });
  await clock.runFor(5000);
  await download;
  await expect(page.getByRole("alertdialog")).toContainText("请输入正确的手机号码！");
});

test("screens have their pictures also when the network goes soon after the start", async ({ page }) => {
  await logIn(page);
  const pictures = page.waitForResponse(/\/files-.*\.js$/);
  await page.goto("/");
  await (await pictures).finished();
  await page.route("**/images/**", (route) => route.abort());
  await page.goto(addressOf("SetupTerminalMapView"));
  const picture = page.locator(".ui-maptools img").first();
  await expect.poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
});
