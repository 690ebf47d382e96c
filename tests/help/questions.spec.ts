import type { Page } from "@playwright/test";
import { addressOf, expect, pressBack, test } from "../app";
import { untilOpen } from "../openSample";
import { logIn, nextCall } from "../server";

async function search(page: Page, text: string) {
  await page.getByRole("searchbox").fill(text);
  await page.getByRole("button", { name: "搜索" }).tap();
}

test("a resident finds an answer by a word that stands only in its text, and comes back to the questions as he left them", async ({
  page,
}) => {
  await logIn(page);
  await page.goto("/");
  await page.getByRole("button", { name: "知道" }).tap();
  await page.getByText("多久之内要处理？").tap();
  await expect(page.getByText("逾期会加收滞纳金")).toBeVisible();
  await expect(page.getByRole("button", { name: "查看更多" })).toHaveCount(0);

  await page.getByRole("button", { name: "搜索" }).tap();
  await untilOpen(page);
  await search(page, "oskeltunnel 青屏路");
  await page.getByText("限行时过江，走哪里最方便？").tap();
  await expect(page.getByText("全天不限号")).toBeVisible();
  await search(page, "驾照丢了怎么办？");
  await expect(page.getByText("驾驶证丢了怎么办？")).toBeVisible();
  await search(page, "火星");
  await expect(page.getByText("对不起，无搜索结果")).toBeVisible();

  await page.getByRole("button", { name: "知道" }).tap();
  await untilOpen(page);
  await expect(page.getByText("逾期会加收滞纳金")).toBeVisible();
});

test("back from the search leads to the questions, and from there home, also after a reload", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await page.getByRole("button", { name: "知道" }).tap();
  await page.getByRole("button", { name: "搜索" }).tap();
  await untilOpen(page);
  await page.reload();
  await untilOpen(page);
  await pressBack(page);
  await expect(page).toHaveURL(addressOf("SetupKnowSearchView"));
  await pressBack(page);
  await expect(page.getByText("特A8K356", { exact: true })).toBeVisible();
});

test("only the last search shows its answer, and an emptied field none", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupKnowSearchResultView"));
  await page.getByRole("button", { name: "搜索" }).tap();
  await page.getByText("搜索内容不能为空").waitFor();
  await page.getByRole("button", { name: "确定" }).tap();

  await nextCall(page, { method: "queryProblem", delay: 2 });
  const late = page.waitForResponse(/knowledge/);
  await search(page, "头盔");
  await page.waitForRequest(/knowledge/);
  await search(page, "实习");
  await expect(page.getByText("实习期有多长？")).toBeVisible();
  await late;
  await expect(page.getByText("头盔")).toBeHidden();

  await page.getByRole("searchbox").fill("");
  await expect(page.locator("details")).toHaveCount(0);
});

test("without a network the tab says so, and asks again when it returns", async ({ page, context }) => {
  await logIn(page);
  await page.goto("/");
  await untilOpen(page);
  await nextCall(page, { method: "queryProblem", reply: { status: 500, text: "" } });
  await page.getByRole("button", { name: "知道" }).tap();
  await expect(page.getByRole("button", { name: "重试" })).toBeVisible();
  await context.setOffline(true);
  await expect(page.getByText("您的网络未连接!")).toBeVisible();
  await context.setOffline(false);
  await expect(page.getByText("怎么查我的车有没有违法？")).toBeVisible();
});

test("the help about the app opens one answer at a time, and its links lead on", async ({ page }) => {
  await page.goto(addressOf("SetupHelpHomeView"));
  await page.getByRole("button", { name: "常见问题" }).tap();
  await untilOpen(page);
  const open = page.locator("details[open]");
  await page.getByText("怎么登记或更换我的车辆？").tap();
  await expect(open.getByRole("img")).toHaveCount(2);
  await page.getByText("怎样成为实名用户？").tap();
  await expect(open).toHaveCount(1);
  await page.getByText("怎样成为实名用户？").tap();
  await expect(open).toHaveCount(0);
  await page.getByText("怎样成为实名用户？").tap();
  await page.getByRole("link", { name: "终端网点" }).tap();
  await expect(page.getByRole("heading", { name: "Quenmark终端" })).toBeVisible();
});
