import type { Page } from "@playwright/test";
import type * as violationQuery from "../../mobile/client/traff/violationQuery";
import { addressOf, expect, tapTwice, test } from "../app";
import { openSample, untilOpen } from "../openSample";
import { logIn, nextCall, waitingOrders } from "../server";

const openList = (page: Page, panelType?: "0" | "1") =>
  openSample<typeof violationQuery>(page, "SetupQueryViolationsView", panelType && { panelType });

const row = (page: Page, time: string) => page.getByRole("button", { name: time });
/** What the bar above the list says. */
const sums = (page: Page) => page.locator(".wzcx_topPanel");
const title = (page: Page, name: string) => page.getByRole("heading", { level: 1, name, exact: true });

test("the list stands as it was left after a look at place, photo and another car's form", async ({ page }) => {
  await logIn(page);
  await openList(page);
  await expect(sums(page)).toHaveText(/3笔\s*未处理违法\s*4分\s*总扣分\s*450元\s*总金额/);
  await row(page, "08:42").tap();
  await row(page, "17:15").tap();
  // Nobody asks the server again
  await nextCall(page, { method: "queryTraffs", reply: { status: 500, text: "" } });
  for (const [button, heading] of [
    ["违法位置", "违法位置"],
    ["现场照片", "现场照片"],
    ["其它车辆", "违法查询"],
  ] as const) {
    await tapTwice(page, page.getByRole("button", { name: button }));
    await expect(title(page, heading)).toBeVisible();
    await page.goBack();
    await expect(row(page, "08:42")).toHaveAttribute("aria-expanded", "false");
    await expect(row(page, "17:15")).toHaveAttribute("aria-expanded", "true");
  }
  expect(await waitingOrders(page)).toBe(1);
});

test("another car's violations are asked for by its plate and code, and asked again after handling one", async ({
  page,
}) => {
  await logIn(page);
  await openList(page);
  await page.getByRole("button", { name: "其它车辆" }).tap();
  const query = page.getByRole("button", { name: "查询", exact: true });
  await expect(query).toBeDisabled();
  await page.getByLabel("车牌号码").fill("3m914");
  await page.getByLabel("车辆识别代码", { exact: true }).fill("000000");
  await query.tap();
  await expect(page.getByRole("alertdialog")).toContainText("车辆识别代码不符");
  await page.getByRole("button", { name: "确定" }).tap();
  await page.getByLabel("车辆识别代码", { exact: true }).fill("031914");
  await query.tap();
  await expect(title(page, "违法查询 特A3M914")).toBeVisible();
  await expect(sums(page)).toContainText("2笔");
  await page.getByRole("button", { name: "办理" }).tap();
  await expect(sums(page)).toHaveCount(0);
  await nextCall(page, { method: "queryTraffs", reply: { status: 500, text: "" } });
  await page.goBack();
  await expect(page.getByRole("alert")).toContainText("查询失败，请重试。");
  await page.getByRole("button", { name: "重试" }).tap();
  await expect(title(page, "违法查询 特A3M914")).toBeVisible();
  await expect(sums(page)).toContainText("2笔");
});

test("a licence shows what officers have decided", async ({ page }) => {
  await logIn(page, "13800010005");
  await openList(page, "1");
  await expect(sums(page)).toHaveText(/何大勇\s*姓名\s*4笔\s*未处理违法\s*430元\s*总金额/);
  await expect(page.getByRole("button", { name: "现场照片" })).toHaveCount(0);
  await row(page, "14:48").tap();
  await expect(page.getByRole("button", { name: "不支持办理？" })).toBeVisible();
});

test("a driver without violations reads so", async ({ page }) => {
  await logIn(page, "13800010004");
  await openList(page, "1");
  await expect(page.getByText("亲，您的驾驶证没有违法")).toBeVisible();
  await expect(sums(page)).toContainText("0笔");
});

test("what is settled stands in the history by its kind", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupViolationsHistoryView");
  await page.getByRole("button", { name: /违反信号灯\s*2次\s*共扣6分/ }).tap();
  await expect(title(page, "历史违法明细 特A8K356")).toBeVisible();
  await expect(page.getByText("信号灯是路口的第一道规矩")).toBeVisible();
  await expect(page.getByRole("button", { name: "办理" })).toHaveCount(0);
  await page.getByRole("button", { name: "现场照片" }).tap();
  await expect(page.getByRole("img", { name: "现场照片" })).toBeVisible();
});

test("a fine that is paid has left the list and the home page", async ({ page }) => {
  await logIn(page);
  page.on("dialog", (payment) => payment.accept());
  await page.goto("/");
  await expect(page.getByText("3笔")).toBeVisible();
  await openSample(page, "SetupClwzServiceView");
  await page.getByRole("button", { name: "违法查询" }).tap();
  await page.getByRole("button", { name: "办理" }).tap();
  await page.getByRole("button", { name: "下一步" }).tap();
  await expect(page.getByText("公安交通管理简易程序处罚决定书")).toBeVisible();
  await untilOpen(page);
  await page.getByRole("button", { name: "下一步" }).tap();
  await expect(page.getByText("交易成功")).toBeVisible();
  await untilOpen(page);
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(sums(page)).toContainText("2笔");
  await page.goto(addressOf("SetupHomeView"));
  await expect(page.getByText("2笔")).toBeVisible();
  await expect(page.getByText("6分")).toBeVisible();
});
