import { regionCode } from "../../mobile/client/core/MobileConstants";
import { AllNewsRemoteService } from "../../mobile/shared/AllNewsRemoteService";
import { addressOf, expect, swipe, test, tile } from "../app";
import { untilQuiet } from "../openSample";
import { callServer, logIn, nextCall, sendNews } from "../server";

test("the news open at their newest end, and an article leads back to its place", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await untilQuiet(page);
  await tile(page, "交管新闻").tap();
  const cards = page.locator(".Newcard_CardStyle");
  await expect(cards.last()).toContainText("今早霁江江面有雾");
  await expect(cards.last()).toBeInViewport();

  await sendNews(page, "jgxw_close");
  await swipe(page, [200, 600], [200, 350]);
  await expect(cards.last()).toContainText("会堂街明晚举办灯会");
  await expect(cards.last()).toBeInViewport();

  // What the phone doesn't hold comes from the server, until there is no more
  const more = page.getByRole("button", { name: "查看更多" });
  await expect(more).toBeVisible();
  await nextCall(page, { method: "getNewsCards", reply: { status: 500, text: "" } });
  await more.press("Enter");
  await page.getByRole("button", { name: "加载失败，点击重试" }).press("Enter");
  const oldest = page.getByText("柳桥路公交专用道今天启用");
  while (!(await oldest.isVisible())) {
    await more.press("Enter");
    await expect(page.getByText("加载中…")).toBeHidden();
  }
  expect(await cards.count()).toBeGreaterThan(20);
  expect(new Set(await cards.allTextContents()).size).toBe(await cards.count());

  const article = page.getByRole("button", { name: /市民广场地下停车场开放夜间停车/ });
  await article.scrollIntoViewIfNeeded();
  const top = await page.locator(".ui-scroll").evaluate(({ scrollTop }) => scrollTop);
  await article.tap();
  await expect(page.getByText("停车场每晚20:00至次日7:30免费开放")).toBeVisible();
  await page.getByRole("button", { name: "返回" }).tap();
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  await expect(article).toBeInViewport();
  await expect.poll(() => page.locator(".ui-scroll").evaluate(({ scrollTop }) => scrollTop)).toBe(top);
});

test("a dozen new articles that come with a page of older ones leave none of them out", async ({ page }) => {
  await logIn(page);
  // By its address, where no home page has come before
  await page.goto(addressOf("SetupNewsCardView"));
  const more = page.getByRole("button", { name: "查看更多" });
  await expect(more).toBeVisible();
  for (let count = 0; count < 12; count++) await sendNews(page, "jgxw_close");
  await nextCall(page, { method: "getNewsCards", delay: 3 });
  await more.press("Enter");
  await page.getByRole("button", { name: "刷新" }).press("Enter");
  await expect(page.getByText("会堂街明晚举办灯会")).toHaveCount(12);
  while (!(await page.getByText("柳桥路公交专用道今天启用").isVisible())) {
    await expect(page.getByText("加载中…")).toBeHidden();
    await more.press("Enter");
  }
  const all = await callServer(page, AllNewsRemoteService, "getServiceNewsCards", "", false, regionCode, "jgxw_close");
  await expect(page.locator(".Newcard_CardStyle")).toHaveCount((all as unknown[]).length);
});

test("what a pull brings while he reads an article stands there on his return", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupNewsCardView"));
  await untilQuiet(page);
  await sendNews(page, "jgxw_close");
  await nextCall(page, { method: "getServiceNewsCards", delay: 2 });
  await page.getByRole("button", { name: "刷新" }).press("Enter");
  const article = page.getByRole("button", { name: /近期三处施工/ });
  await article.scrollIntoViewIfNeeded();
  const top = () => page.locator(".ui-scroll").evaluate(({ scrollTop }) => scrollTop);
  const before = await top();
  await article.tap();
  await expect(page).toHaveURL(addressOf("SetupNewsDetailView"));
  await untilQuiet(page);
  await page.goBack();
  await expect(page.getByText("会堂街明晚举办灯会")).toBeVisible();
  await expect(article).toBeInViewport();
  expect(await top()).toBe(before);
});

test("only the mirror's offer can be ordered, and its article is still there afterwards", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await untilQuiet(page);
  await tile(page, "行车记录").tap();
  await page.getByRole("button", { name: /订金500元/ }).tap();
  await expect(page.getByRole("heading", { name: "服务新闻" })).toBeVisible();
  await page.getByRole("button", { name: "立即预订" }).tap();
  await expect(page).toHaveURL(addressOf("SetupPreOrderQueryView"));
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  await page.goBack();
  await expect(page.getByRole("heading", { name: "Miravin智能后视镜开始预订" })).toBeVisible();
  await expect(page.getByRole("heading", { name: "服务新闻" })).toBeVisible();
});

test("a guest who comes by the address finds the news, and a picture opens on the whole screen", async ({ page }) => {
  await page.goto(addressOf("SetupNewsCardView"));
  await page.getByRole("button", { name: "斑马线前，请让一让" }).tap();
  await expect(page.getByRole("dialog", { name: "照片" })).toBeVisible();
  await page.getByRole("button", { name: "关闭" }).tap();
  await expect(page.getByRole("dialog", { name: "照片" })).toBeHidden();
});
