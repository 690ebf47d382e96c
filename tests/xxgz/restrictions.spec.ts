import type { Page } from "@playwright/test";
import { toDayText } from "../../server/cityTime";
import { addressOf, expect, tapTwice, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { logIn, nextCall } from "../server";

const part = (page: Page, title: string) =>
  page.locator("section").filter({ has: page.getByRole("heading", { name: title }) });
const digit = (page: Page, name: string) => page.getByRole("button", { name, exact: true });

/** Turns the wheel of the years. */
async function changeYear(page: Page, key: "ArrowDown" | "ArrowUp") {
  await page.getByRole("button", { name: "日期" }).tap();
  await page.getByRole("listbox", { name: "年" }).press(key);
  await page.getByRole("button", { name: "完成" }).tap();
  await expect(page.getByRole("listbox")).toHaveCount(0);
}

test("a driver sees which bridges are closed to his plate, and to another one", async ({ page }) => {
  const [odd, even] = Number(toDayText().at(-1)) % 2 ? ["1", "6"] : ["6", "1"];
  await logIn(page);
  await openSample(page, "SetupLimit2View");
  await expect(digit(page, "6")).toHaveAttribute("aria-pressed", "true");

  await digit(page, odd).tap();
  await expect(part(page, "禁止通行")).toContainText(/Oskelbrug\s*7:00至22:00/);
  await expect(part(page, "绕行建议")).toContainText("请绕行Oskeltunnel");
  await digit(page, even).tap();
  // Works close this one to everybody, for some hours
  await expect(part(page, "禁止通行")).toHaveText(/禁止通行\s*Oskelbrug2\s*9:30至16:30/);
  await expect(part(page, "允许通行")).toContainText("Oskelbrug、Hennetbrug");
});

test("the page of the restrictions says what today means for the user's car, and leads to its screens", async ({
  page,
}) => {
  await logIn(page);
  await page.goto("/");
  await page.getByRole("button", { name: /限行管制/ }).tap();
  await expect(page.getByText(/^您的车辆尾号是6,今日.*。$/)).toBeVisible();
  await expect(page.getByText(/^今天.*您的车辆特A8K356/)).toBeVisible();
  await untilOpen(page);
  await page.getByRole("button", { name: "施工管制" }).tap();
  await expect(page.getByRole("button", { name: "滨江东路路面维修" })).toBeVisible();
});

test("a day that can't be answered leaves no rule of another one", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupLimit2View");
  await expect(part(page, "允许通行")).toBeVisible();

  await changeYear(page, "ArrowDown");
  await expect(page.getByText("还没有公布")).toBeVisible();
  await expect(part(page, "允许通行")).toBeHidden();
  await expect(digit(page, "6")).toBeDisabled();

  await changeYear(page, "ArrowUp");
  await expect(part(page, "允许通行")).toBeVisible();
});

test("a lost answer can be asked for again", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getVehicleLimitLine2", reply: { status: 500, text: "" } });
  await page.goto(addressOf("SetupQueryLimitByAreaView"));
  await page.getByRole("button", { name: "重试" }).tap();
  await expect(page.getByRole("button", { name: "滨江东路路面维修" })).toBeVisible();
});

test("a control is opened, and the list stands there as before", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupLimitView");
  const outside = page.getByRole("button", { name: "桂枝街路灯检修" });
  await expect(page.getByRole("button", { name: "滨江东路路面维修" })).toBeVisible();
  await expect(outside).toBeHidden();
  await page.getByRole("button", { name: "区域" }).tap();
  await page.getByRole("dialog").getByText("全部").tap();
  await expect(page.getByRole("option", { selected: true })).toHaveText("全部");
  await page.getByRole("button", { name: "完成" }).tap();

  await tapTwice(page, outside);
  await expect(page.getByText("一条车道停放检修车，今天完工。")).toBeVisible();
  await untilOpen(page);
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(outside).toBeVisible();
  await expect(page.getByRole("button", { name: "区域：全部" })).toBeVisible();

  await page.getByRole("button", { name: "桥梁限行" }).tap();
  await expect(page.getByText(/今天是\d\d号,[单双]号限行/)).toBeVisible();
  await page.getByRole("button", { name: "尾号查询" }).tap();
  await expect(part(page, "允许通行")).toBeVisible();
});

test("a guest who comes by an address reads what his city restricts", async ({ page }) => {
  await openSample(page, "SetupLimitView");
  await expect(page.getByRole("button", { name: "滨江东路路面维修" })).toBeVisible();
  await page.getByRole("button", { name: "桥梁限行" }).tap();
  await expect(page.getByText(/今天是\d\d号,[单双]号限行/)).toBeVisible();
});

test("a detail without its control leads to the list", async ({ page }) => {
  await page.goto(addressOf("SetupLimitDetailView"));
  await expect(page).toHaveURL(/SetupQueryLimitByAreaView/);
});

test("the page of the restrictions, open overnight, tells the driver of the new day", async ({ page, clock }) => {
  const lineOn = (day: string) => (Number(day.at(-1)) % 2 ? "今日无须限行" : "今日限行：");
  const line = page.getByText("您的车辆尾号是6");
  await logIn(page);
  await openSample(page, "SetupXxgzServiceView");
  await expect(line).toContainText(lineOn(toDayText()));
  await nextCall(page, { method: "getCurrentDate", result: toDayText(1) });
  await clock.fastForward("24:00:00");
  await expect(line).toContainText(lineOn(toDayText(1)));
  await expect(line).toHaveCount(1);
});

test("who comes back after midnight sees the new day", async ({ page, clock }) => {
  await logIn(page);
  await openSample(page, "SetupLimitView");
  await page.getByRole("button", { name: "桥梁限行" }).tap();
  const today = toDayText().slice(8);
  const tomorrow = toDayText(1).slice(8);
  await expect(page.getByText(`今天是${today}号`)).toBeVisible();
  // The server's own clock stays where it is
  await nextCall(page, { method: "getCurrentDate", reply: { status: 500, text: "" } });
  await page.evaluate(() => standIn?.leave());
  await clock.fastForward("24:00:00");
  await page.evaluate(() => standIn?.comeBack());
  await expect(page.getByText(`今天是${tomorrow}号`)).toBeVisible();
  await page.getByRole("button", { name: "尾号查询" }).tap();
  await expect(page.getByRole("button", { name: `日期 ${toDayText(1)}` })).toBeVisible();
  await page.evaluate(() => standIn?.leave());
  await clock.fastForward("24:00:00");
  await page.evaluate(() => standIn?.comeBack());
  await expect(page.getByRole("button", { name: `日期 ${toDayText(2)}` })).toBeVisible();
});
