import type { Page } from "@playwright/test";
import type * as roadMap from "../../mobile/client/location/roadMap";
import { addressOf, expect, tapTwice, test } from "../app";
import { findFaults } from "../findFaults";
import { openSample } from "../openSample";
import { logIn } from "../server";

const mark = (page: Page, name: string) => page.getByRole("img", { name, exact: true });
const tripAddress = "/html/ShareDynRoadLine.html?linename=1_20270101_0001";

/** The page's requests get these answers, one after the other; a number is the status of a failure. */
async function answerWith(page: Page, ...answers: (string | number)[]) {
  const asked: string[] = [];
  await page.route("**/road/sharedynroadline?*", (route) => {
    const answer = answers[asked.push(route.request().url()) - 1] ?? answers.at(-1);
    return route.fulfill(typeof answer === "number" ? { status: answer } : { body: String(answer) });
  });
  return asked;
}

/** The nine fields: so far along the road, with what else there is to tell. */
const trip = (lng: number, { ended = false, older = false, events = "null" } = {}) => [
  `110|30,${lng}|30,#e50000`,
  "null",
  `110|30,${lng}|30`,
  events,
  `${lng}|30`,
  ended,
  "null",
  "110|30,08:31",
  older,
];
const reply = (...values: Parameters<typeof trip>) => trip(...values).join("@");

test("a resident sends his trip to a friend, who follows it without the app", async ({ page, context }) => {
  await logIn(page);
  await openSample<typeof roadMap>(page, "SetupRoadSpeedView", { loadShareInfo: true });
  await tapTwice(page, page.getByRole("button", { name: "微信" }));
  await expect(page.getByAltText("行程分享剩余分钟")).toBeVisible();
  const shared = (await page.evaluate(() => standIn?.shared)) ?? [];
  expect(shared).toHaveLength(1);
  expect(shared[0]?.text).toContain("客户端记录我的行程");

  const friend = await context.newPage();
  await friend.goto(`${shared[0]?.link}&from=singlemessage`);
  await expect(mark(friend, "起点")).toBeVisible();
  await expect(mark(friend, "现在的位置")).toBeVisible();
  expect(await findFaults(friend)).toEqual([]);
});

test("who leaves without sending the link shares nothing", async ({ page }) => {
  await logIn(page);
  await openSample<typeof roadMap>(page, "SetupRoadSpeedView", { loadShareInfo: true });
  await expect(page.getByRole("button", { name: "QQ" })).toBeVisible();
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(page).toHaveURL(new RegExp(`${addressOf("SetupRoadSpeedView").slice(1)}$`));
  await expect(page.getByRole("button", { name: "定位" })).toBeVisible();
  await expect(page.getByAltText("行程分享剩余分钟")).toBeHidden();
});

test("the trip's page asks often, then every minute, and keeps its picture over a weak network", async ({
  page,
  clock,
}) => {
  const end = reply(110.003, { ended: true, older: true, events: "110.001|30,3~110.001|30,7" });
  const asked = await answerWith(page, reply(110.001), 502, "<html>", reply(110.002, { older: true }), end);
  const loaded = page.getByText("地图加载中");
  await page.goto(`${tripAddress}&from=timeline`);
  await expect(mark(page, "现在的位置")).toBeVisible();
  await expect(loaded).toBeHidden();
  for (const count of [2, 3]) {
    await clock.runFor(10_000);
    await expect.poll(() => asked.length).toBe(count);
    await expect(mark(page, "现在的位置")).toBeVisible();
  }
  await clock.runFor(10_000);
  await expect.poll(() => asked.length).toBe(4);
  await page.waitForTimeout(300);
  await clock.runFor(50_000);
  expect(asked).toHaveLength(4);
  await clock.runFor(11_000);
  await expect(mark(page, "终点")).toBeVisible();
  await expect(mark(page, "现在的位置")).toBeHidden();
  await expect(mark(page, "拥堵")).toHaveCount(1);
  expect(asked.every((address) => address.endsWith("?linename=1_20270101_0001&from"))).toBe(true);
});

test("at a red light the trip's car still points to where it was driving", async ({ page }) => {
  const [, ...rest] = trip(110.001);
  await answerWith(page, ["110|30,110.001|30,#a5d581~110.001|30,110.0008|30,#e50000", ...rest].join("@"));
  await page.goto(tripAddress);
  await expect(mark(page, "现在的位置")).toHaveCSS("rotate", "90deg");
});

test("a trip that nobody shares is called so, also when the network or the server goes", async ({ page, clock }) => {
  const unknown = page.getByText("没有找到这个行程");
  await page.goto(tripAddress);
  await expect(unknown).toBeVisible();
  let turns = 0;
  await page.route("**/road/sharedynroadline?*", (route) =>
    ++turns % 2 ? route.abort() : route.fulfill({ status: 502 }),
  );
  // The third turn comes only after the others have said all
  await expect(async () => {
    await clock.runFor(10_000);
    expect(turns).toBeGreaterThan(2);
  }).toPass();
  await expect(unknown).toBeVisible();
});

test("the map shows the traffic, and the city from above", async ({ page }) => {
  await answerWith(page, reply(110.001));
  await page.goto(tripAddress);
  await expect(mark(page, "现在的位置")).toBeVisible();
  for (const name of ["路况", "混合"]) {
    await page.getByRole("button", { name }).tap();
    await expect(page.getByRole("button", { name })).toHaveAttribute("aria-pressed", "true");
  }
  expect(await findFaults(page)).toEqual([]);
});

for (const { address, name, text } of [
  { address: "/html/TerminalMap.html", name: "市民广场自助厅", text: "地址：东岭路1296号" },
  { address: "/html/TraffWfdzMap.html", name: "模拟", text: "模拟信息" },
]) {
  test(`${address} shows a sample when it stands alone`, async ({ page }) => {
    await page.goto(address);
    await page.getByRole("button", { name }).tap();
    await expect(page.getByText(text)).toBeVisible();
    expect(await findFaults(page)).toEqual([]);
  });
}

test("another page fills the maps that it embeds, and none of its texts becomes code", async ({ page }) => {
  const body = `<!doctype html><meta charset="utf-8"><script>
    const evil = "<img src=x onerror='top.broken = true'>";
    globalThis.myMap = { loadMap: ({ callback }) => callback(
      "1~东岭路" + evil + "~便民大厅~110.004,30.011~true@2~各街道~流动服务车~", "Varnholt市云桥区") };
    globalThis.traffwdfzMap = { loadMap: ({ callback }) => setTimeout(() => callback(
      "Varnholt市", "东岭路1296号", "闯红灯" + evil, "<b>罚款</b>200元" + evil)) };
    </script>
    <iframe src="/html/TerminalMap.html" width="360" height="380"></iframe>
    <iframe src="/html/TraffWfdzMap.html" width="360" height="380"></iframe>`;
  await page.route("**/embedding", (route) => route.fulfill({ contentType: "text/html", body }));
  await page.goto("/embedding");
  const terminals = page.frameLocator("iframe").first();
  const violation = page.frameLocator("iframe").last();
  await terminals.getByRole("button", { name: "便民大厅" }).tap();
  await expect(terminals.getByText("地址：东岭路<img")).toBeVisible();
  await expect(terminals.getByRole("button", { name: "流动服务车" })).toHaveCount(0);
  await violation.getByRole("button", { name: "闯红灯" }).tap();
  await expect(violation.locator("b", { hasText: /^罚款$/ })).toBeVisible();
  expect(await page.evaluate(() => "broken" in globalThis)).toBe(false);
});
