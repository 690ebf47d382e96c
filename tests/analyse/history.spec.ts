import type { Page } from "@playwright/test";
import { addressOf, expect, setPhone, submitLogin, test } from "../app";
import { openSample } from "../openSample";
import { logIn, nextCall } from "../server";

const title = (page: Page, name: string) => page.getByRole("heading", { name, level: 1, exact: true });
const button = (page: Page, name: string) => page.getByRole("button", { name });

test("a driver's history leads from its kinds to one violation and to all regulations", async ({ page }) => {
  await page.goto(addressOf("SetupAnalyseHomeView"));
  await button(page, "驾驶人违法分析").tap();
  await submitLogin(page, "13800010086");
  await expect(page.getByText("90010********00124")).toBeVisible();
  await button(page, "不按规定行驶").tap();
  await expect(title(page, "不按规定行驶")).toBeVisible();

  await page.locator(".ui-cover").first().tap();
  await expect(page.getByText("简易处理程序")).toBeVisible();
  await expect(page.locator(".ui-infowindow")).toContainText("违法地点");
  await button(page, "返回").tap();

  await button(page, "详细..").tap();
  const laws = page.getByText("违法代码：");
  await expect(laws).toHaveCount(11);
  await button(page, "查看更多").tap();
  await expect(laws).toHaveCount(22);
  await button(page, "查看更多").tap();
  await expect(page.getByText("无更多信息！")).toBeVisible();
  await expect(laws).toHaveCount(26);
});

test("a kind that only cameras have seen says so where an officer's cases would stand", async ({ page }) => {
  await logIn(page);
  await openSample(page, "SetupWfxwListView");
  await expect(page.getByText("书院路云台大道路口")).toBeVisible();
  await button(page, "已确认违法").tap();
  await expect(page.getByText("无已确认违法信息")).toBeVisible();
});

test("pages that bring nothing new are passed, not asked for again and again", async ({ page }) => {
  await logIn(page);
  const firstPage = page.waitForResponse("**/remote/analyse");
  await openSample(page, "LawRegulation");
  const laws = page.getByText("违法代码：");
  await expect(laws).toHaveCount(11);
  // As when as many new ones have come in above
  await nextCall(page, { method: "queryWfxwDetail", reply: { status: 200, text: await (await firstPage).text() } });
  for (const count of [11, 15]) {
    await button(page, "查看更多").tap();
    await expect(page.getByRole("status")).toBeHidden();
    await expect(laws).toHaveCount(count);
  }
  await expect(page.getByText("无更多信息！")).toBeVisible();
});

test("a history is asked for again after a failure, and known from then on", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupAnalyseVecListView"));
  await nextCall(page, { method: "queryWfxwDetailByHphm", reply: { status: 500, text: "" } });
  await button(page, "特A8K356").tap();
  await expect(page.getByText("查询失败")).toBeVisible();
  await button(page, "重试").tap();
  await expect(button(page, "违反信号灯")).toBeVisible();
  await button(page, "返回").tap();
  await expect(title(page, "违法分析")).toBeVisible();
  await setPhone(page, { network: false });
  await button(page, "特A8K356").tap();
  await expect(button(page, "违反信号灯")).toBeVisible();
});

test("the stations come under their own tab, however late", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupJdcView"));
  await nextCall(page, { method: "getExaminedAddr", delay: 1.5 });
  await button(page, "年检点位置").tap();
  await button(page, "摩托车").last().tap();
  await expect(button(page, "禾丰摩托车检测站")).toBeVisible();
  await page.waitForTimeout(1600);
  await expect(button(page, "东岭机动车检测站")).toBeHidden();
  await page.getByRole("button", { name: "机动车（非摩托车）" }).tap();
  await expect(button(page, "东岭机动车检测站")).toBeVisible();
});

test("the map of a violation in a city that nobody knows leads back, however its message is closed", async ({
  page,
}) => {
  await logIn(page);
  await openSample(page, "SetupHomeView");
  await nextCall(page, { method: "getCityName", result: null });
  await openSample(page, "SetupWfdzView");
  await expect(page.getByText("暂不支持该城市(9001)交通违法位置显示")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
});

test("a violation of a city that nobody knows shows without its map", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await nextCall(page, { method: "getCityName", result: null });
  await openSample(page, "SetupVecDetailView");
  await expect(page.getByText("暂不支持该城市(9001)交通违法位置显示")).toBeVisible();
  await button(page, "确定").tap();
  await expect(page.getByText("书院路云台大道路口")).toBeVisible();
  await expect(page.locator(".ui-map")).toHaveCount(0);
});
