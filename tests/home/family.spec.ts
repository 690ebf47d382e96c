import type { Browser, Page } from "@playwright/test";
import { addressOf, expect, openOtherPhone, swipe, test, tile } from "../app";
import { openSample, untilOpen, untilQuiet } from "../openSample";
import { choosePaymentOutcome, confirmPayments, logIn, nextCall, seeViolation } from "../server";
import { handle, seenByCamera } from "../traff/samples";

const plate = "特A8K356";
const counters = (page: Page) => page.locator(".home_HomeSecondComponent_fp");
const fines = (page: Page) => page.getByText("电子警察", { exact: true });

/** The same resident on another phone. */
async function openSecondPhone(page: Page, browser: Browser) {
  const other = await openOtherPhone(page, browser);
  await logIn(other);
  return other;
}

/** Closes the app and opens it again. */
async function start(page: Page) {
  await page.goto("about:blank");
  await page.goto("/");
  await untilQuiet(page);
}

/** Pays a fine of 200 yuan, which costs 3 points. */
async function pay(page: Page) {
  page.on("dialog", (dialog) => dialog.accept());
  await openSample(page, "SetupViolationsPayView", handle(seenByCamera(1, "08:42", {})));
  for (let step = 0; step < 2; step++) await page.getByRole("button", { name: "下一步", exact: true }).tap();
}

/** What stands at home, but for the news: each phone has its own. */
async function readHome(page: Page) {
  const tiles = await page.locator(".home_SelectWidgetList button").allInnerTexts();
  const lines = tiles.map((text) => text.replace(/^\d\s+/, "").replace(/\s+/g, " "));
  return [(await counters(page).innerText()).replace(/\s+/g, ""), ...lines.sort()];
}

async function readPage(page: Page, view: Parameters<typeof addressOf>[0]) {
  await page.goto(addressOf(view));
  await untilOpen(page);
  await untilQuiet(page);
  return page.locator("main").innerText();
}

test("what one phone has read, paid or not seen yet, the other says, too", async ({ page, browser }) => {
  await logIn(page);
  const other = await openSecondPhone(page, browser);
  await nextCall(other, { method: "getServiceInfosV2", lost: true });
  await start(other);
  for (const phone of [page, other]) await start(phone);
  await expect(tile(other, "车辆违章").getByRole("img")).toHaveText("4");
  // Each counts the messages that no page can mark as read
  for (const phone of [page, other]) await expect(tile(phone, "快撤理赔点告知").getByRole("img")).toHaveText("1");

  await seeViolation(page, plate);
  await start(page);
  await tile(page, "车辆违章").tap();
  await expect(fines(page).last()).toBeInViewport();
  await untilQuiet(page);
  await start(other);
  await expect(counters(other)).toContainText(/4\s*笔/);
  // Two articles are left, which this phone hasn't shown yet
  await expect(tile(other, "车辆违章").getByRole("img")).toHaveText("2");

  await pay(other);
  await expect(other.getByText("交易成功")).toBeVisible();
  for (const phone of [page, other]) await start(phone);
  await expect(counters(page)).toHaveText(/3\s*笔.*6\s*分/s);
  expect(await readHome(page)).toEqual(await readHome(other));
  for (const view of ["SetupClwzServiceView", "SetupClwzServingMainView", "SetupRemindView"] as const)
    expect(await readPage(page, view)).toBe(await readPage(other, view));
  await other.close();
});

test("a fine that the wife has read is open on her husband's phone as soon as he pulls the page", async ({
  page,
  browser,
  clock,
}) => {
  await logIn(page);
  await start(page);
  const other = await openSecondPhone(page, browser);
  await seeViolation(page, plate);
  await start(other);
  await tile(other, "车辆违章").tap();
  await expect(fines(other).last()).toBeInViewport();
  await untilQuiet(other);
  await other.close();
  await clock.fastForward(21_000);
  await swipe(page, [200, 300], [200, 500]);
  await expect(counters(page)).toContainText(/4\s*笔/);
  // The articles are still new here
  await expect(tile(page, "车辆违章").getByRole("img")).toHaveText("2");
});

test("a fine that is opened on its service's page first is counted at home", async ({ page }) => {
  await logIn(page);
  await start(page);
  await seeViolation(page, plate);
  await page.goto(addressOf("SetupClwzServiceView"));
  await page.reload();
  await expect(fines(page).last()).toBeInViewport();
  await untilQuiet(page);
  await page.getByRole("button", { name: "服务" }).first().tap();
  await expect(counters(page)).toContainText(/4\s*笔/);
});

test("numbers that were asked for before a payment don't bring the fine back", async ({ page }) => {
  await logIn(page);
  await start(page);
  await nextCall(page, { method: "queryTraffs", delay: 4 });
  await seeViolation(page, plate);
  await page.goto("about:blank");
  await page.goto("/");
  await pay(page);
  await expect(page.getByText("交易成功")).toBeVisible();
  await untilQuiet(page);
  await openSample(page, "SetupHomeView");
  await expect(counters(page)).toHaveText(/3\s*笔.*6\s*分/s);
});

test("when the bank confirms a payment later, fines and points change together", async ({ page, clock }) => {
  await logIn(page);
  await start(page);
  await choosePaymentOutcome(page, "Not confirmed yet");
  await pay(page);
  await expect(page.getByText("该笔交易状态确认中").first()).toBeVisible();
  await openSample(page, "SetupHomeView");
  await expect(counters(page)).toHaveText(/3\s*笔.*9\s*分/s);
  await untilQuiet(page);
  await confirmPayments(page);
  await clock.fastForward(21_000);
  await swipe(page, [200, 300], [200, 500]);
  await expect(counters(page)).toHaveText(/2\s*笔.*6\s*分/s);
});
