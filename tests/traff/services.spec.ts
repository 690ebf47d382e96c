import type { Page } from "@playwright/test";
import { toDayText } from "../../server/cityTime";
import { addressOf, expect, setPhone, swipe, test, tile } from "../app";
import { untilQuiet } from "../openSample";
import { answerQuestions, holdAnswers, logIn, nextCall, sendNews, untilAnswered, waitingOrders } from "../server";

const bubbles = (page: Page) => page.locator(".messageDialog_panel_left, .messageDialog_panel_right");

const back = (page: Page) => page.getByRole("button", { name: "服务", exact: true });

const pullPastEnd = (page: Page) => swipe(page, [200, 600], [200, 350]);

async function openService(page: Page, name: string, phoneNo?: string) {
  await logIn(page, phoneNo);
  await page.goto("/");
  await untilQuiet(page);
  await tile(page, name).tap();
  await expect(page.getByRole("heading", { name })).toBeVisible();
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
}

async function ask(page: Page, question: string) {
  await page.getByRole("button", { name: "输入文字" }).tap();
  await page.getByLabel("您的问题").fill(question);
  await page.getByRole("button", { name: "发送" }).tap();
}

test("a question about fines has its reply at the next pull, a failed one stays in its field", async ({ page }) => {
  await openService(page, "车辆违章");
  await nextCall(page, { method: "advise", reply: { status: 500, text: "" } });
  await ask(page, "我的车还有几笔罚款没交？");
  await expect(page.getByText("网络不给力")).toBeVisible();
  await expect(page.getByLabel("您的问题")).toHaveValue("我的车还有几笔罚款没交？");
  await page.getByRole("button", { name: "发送" }).tap();
  await expect(bubbles(page).last()).toHaveText("我的车还有几笔罚款没交？");
  await expect(bubbles(page).last()).toBeInViewport();
  await expect(page.getByLabel("您的问题")).toHaveValue("");
  await untilAnswered(page);
  await pullPastEnd(page);
  await expect(bubbles(page).last()).toContainText("有3笔未处理的违法，罚款共450元");
  await expect(bubbles(page).last()).toBeInViewport();

  // The notice of the reply is neither shown nor counted
  await back(page).tap();
  await expect(tile(page, "车辆违章").getByRole("img")).toBeHidden();
});

test("an officer answers what the records don't know", async ({ page }) => {
  await openService(page, "行车记录");
  await ask(page, "我拍到有人闯红灯，能发给你们吗？");
  await expect(bubbles(page)).toHaveCount(1);
  const text = "您好，可以。";
  await answerQuestions(page, text);
  await pullPastEnd(page);
  await expect(bubbles(page).last()).toHaveText(text);
});

test("a pull shows the new messages, even when the replies can't be fetched", async ({ page }) => {
  await openService(page, "车辆违章");
  await ask(page, "照片里的车不是我的，怎么办？");
  await expect(bubbles(page).last()).toHaveText("照片里的车不是我的，怎么办？");
  const notices = page.getByText("电子警察", { exact: true });
  const before = await notices.count();
  await sendNews(page, "clwz");
  await nextCall(page, { method: "getComments1", reply: { status: 500, text: "" } });
  await pullPastEnd(page);
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(notices).toHaveCount(before + 1);
  await pullPastEnd(page);
  await expect(page.getByText("加载新数据中")).toBeHidden();
  await expect(notices).toHaveCount(before + 1);
});

test("whoever waits for a reply can pull again and again", async ({ page }) => {
  await openService(page, "车辆违章");
  for (let pull = 0; pull < 2; pull++) {
    await nextCall(page, { method: "getPushMessage" });
    await pullPastEnd(page);
    await expect.poll(() => waitingOrders(page)).toBe(0);
    await expect(page.getByText("加载新数据中")).toBeHidden();
  }
});

test("a reply that couldn't be fetched with its question comes with the next pull", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getComments1", reply: { status: 500, text: "" } });
  await page.goto(addressOf("SetupClwzServiceView"));
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(page.getByText("缴款后多久能查到结果？")).toBeVisible();
  await expect(page.getByText("您好，缴款成功后即可查询。")).toBeHidden();
  await page.getByRole("button", { name: "刷新" }).press("Enter");
  await expect(page.getByText("您好，缴款成功后即可查询。")).toBeVisible();
});

test("older messages come in above, and the way back from a shortcut leads to the same place", async ({ page }) => {
  await openService(page, "车辆违章");
  const times = page.locator(".messageDialog_timeText, .Newcard_DateStyle");
  await expect(times).toHaveCount(10);
  await page.getByRole("button", { name: "查看更多" }).press("Enter");
  await expect.poll(() => times.count()).toBeGreaterThan(12);
  const count = await times.count();
  const list = page.locator(".ui-scroll");
  await list.evaluate((list) => list.scrollTo(0, 300));
  await page.getByRole("button", { name: "违法查询" }).tap();
  await expect(page).toHaveURL(addressOf("SetupQueryViolationsView"));
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  await page.goBack();
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  await expect(times).toHaveCount(count);
  await expect.poll(() => list.evaluate(({ scrollTop }) => scrollTop)).toBe(300);
  // The tile begins anew
  await back(page).tap();
  await tile(page, "车辆违章").tap();
  await expect(times).toHaveCount(10);
});

test("a tap on a tile shows all that the phone holds, though the server says nothing", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await untilQuiet(page);
  await page.route("**/remote/**", () => {});
  await tile(page, "车辆违章").tap();
  await expect(page.getByText("电子警察", { exact: true }).last()).toBeVisible();
  await expect(bubbles(page)).toHaveCount(2);
});

test("without a network what is new waits behind its badge", async ({ page }) => {
  await logIn(page);
  await page.goto("/");
  await untilQuiet(page);
  await setPhone(page, { network: false });
  await tile(page, "驾驶证").tap();
  await expect(page.getByText("查看全文")).toBeVisible();
  await expect(page.getByText("驾驶证换证")).toBeHidden();
  await back(page).tap();
  await expect(tile(page, "驾驶证").getByRole("img")).toHaveText("3");
  await tile(page, "驾驶证").tap();
  await setPhone(page, { network: true });
  await expect(page.getByText("驾驶证换证")).toBeVisible();
  await back(page).tap();
  await expect(tile(page, "驾驶证").getByRole("img")).toBeHidden();
});

test("who has no licence sees how to register it", async ({ page }) => {
  await openService(page, "驾驶证", "13800010001");
  await expect(page.getByRole("button", { name: "违法查询", exact: true })).toBeDisabled();
  const strip = page.getByRole("button", { name: /您还未登记驾驶证/ });
  // From edge to edge, unlike the news: its own sheet counts after the one for all feeds, also in the built app
  await expect(strip).toHaveCSS("width", "390px");
  await strip.tap();
  await expect(page).toHaveURL(addressOf("SetupModifyLicenseAndArchivesView"));
});

test("a shortcut after the end of the session leads to the login", async ({ page }) => {
  await openService(page, "车辆违章");
  await nextCall(page, { method: "getPushMessage", refusal: { code: "M-01" } });
  await pullPastEnd(page);
  await expect(page).toHaveURL(addressOf("SetupPreLoginView"));
});

test("who is faster than the news finds them when they come", async ({ page }) => {
  await logIn(page);
  const letMessagesCome = await holdAnswers(page, "getPushMessage");
  const letNewsCome = await holdAnswers(page, "getAllServiceInfosByServiceTypeV2");
  await page.goto("/");
  await tile(page, "车辆违章").tap();
  // The login has brought the messages
  await expect(page.getByText("电子警察", { exact: true }).last()).toBeInViewport();
  letMessagesCome();
  letNewsCome();
  await expect(page.getByText("在这里缴清罚款")).toBeAttached();
  await back(page).tap();
  await expect(tile(page, "车辆违章").getByRole("img")).toBeHidden();
});

for (const [service, unseen] of [
  ["车辆违章", "2"],
  ["交管新闻", "9"],
] as const) {
  test(`what comes after the user has left its page is new until he has seen it: ${service}`, async ({ page }) => {
    await logIn(page);
    await holdAnswers(page, "getAllServiceInfosByServiceTypeV2");
    const letNewsCome = await holdAnswers(page, "getServiceNewsCards");
    await page.goto("/");
    const asked = page.waitForRequest("**/remote/allnews");
    await tile(page, service).tap();
    const answer = (await asked).response();
    await back(page).tap();
    await expect(tile(page, service).getByRole("img")).toHaveText(unseen);
    letNewsCome();
    await answer;
    // The tiles are drawn anew
    await page.getByRole("button", { name: "我", exact: true }).tap();
    await expect(page).toHaveURL(addressOf("SetupRealNameUserView"));
    await page.goBack();
    await expect(tile(page, service).getByRole("img")).toHaveText(unseen);

    await tile(page, service).tap();
    await untilQuiet(page);
    await back(page).tap();
    await expect(tile(page, service).getByRole("img")).toBeHidden();
  });
}

test("a question whose answer comes after its page has gone stands there afterwards, and in no field", async ({
  page,
}) => {
  await openService(page, "行车记录");
  await nextCall(page, { method: "advise", delay: 1 });
  await ask(page, "慢一点的问题");
  await page.goBack();
  await expect(tile(page, "行车记录")).toBeVisible();
  await page.goForward();
  await expect(bubbles(page)).toHaveText("慢一点的问题");
  // It is open only if the answer came later than the page
  const field = page.getByLabel("您的问题");
  await expect
    .poll(() => field.evaluateAll((fields: HTMLInputElement[]) => fields.map((field) => field.value).join()))
    .toBe("");
});

test("a question that arrived without an answer stands there, and is asked once", async ({ page }) => {
  await openService(page, "行车记录");
  await nextCall(page, { method: "advise", lost: true });
  await ask(page, "答复丢了的问题");
  await expect(page.getByText("网络不给力")).toBeVisible();
  await expect(bubbles(page)).toHaveText("答复丢了的问题");
  await expect(page.getByLabel("您的问题")).toHaveValue("");
});

test("a question with the words of the last one stays in its field when it gets lost, and its page looks for it once", async ({
  page,
}) => {
  const question = "还没有答复吗？";
  await openService(page, "行车记录");
  await ask(page, question);
  await expect(bubbles(page)).toHaveText([question]);
  await page.getByLabel("您的问题").fill(question);
  await nextCall(page, { method: "advise", reply: { status: 500, text: "" } });
  await page.getByRole("button", { name: "发送" }).tap();
  await expect(page.getByText("网络不给力")).toBeVisible();
  await untilQuiet(page);
  await setPhone(page, { network: false });
  await setPhone(page, { network: true });
  await untilQuiet(page);
  await expect(page.getByLabel("您的问题")).toHaveValue(question);
  await expect(bubbles(page)).toHaveText([question]);

  // The server has said that it hasn't come
  await back(page).tap();
  await untilQuiet(page);
  const asked = page.waitForRequest("**/remote/**", { timeout: 2000 }).catch(() => undefined);
  await tile(page, "行车记录").tap();
  await expect(page.getByLabel("您的问题")).toHaveValue(question);
  expect(await asked).toBeUndefined();
  await page.getByRole("button", { name: "发送" }).tap();
  await expect(bubbles(page)).toHaveText([question, question]);
});

test("the licence's page, open overnight, counts the days from the new one", async ({ page, clock }) => {
  await logIn(page);
  await page.goto(addressOf("SetupQueryJszInfoView"));
  const days = page.locator("dd b").first();
  await expect(days).toHaveText(/\d/);
  const left = Number(await days.innerText());
  await nextCall(page, { method: "getCurrentDate", result: toDayText(1) });
  await clock.fastForward("24:00:00");
  await expect(days).toHaveText(String(left - 1));
});
