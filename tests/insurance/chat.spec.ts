import type { Page } from "@playwright/test";
import type * as insuranceSlots from "../../mobile/client/insurance/insuranceSlots";
import { InsuranceRemoteServer } from "../../mobile/shared/InsuranceRemoteServer";
import { Insureuser } from "../../mobile/shared/model/insurance/Insureuser";
import { MediaInfo } from "../../mobile/shared/model/insurance/MediaInfo";
import { addressOf, expect, pressBack, setPhone, stopTime, submitLogin, takePictures, tapTwice, test } from "../app";
import { openSample, untilOpen, untilQuiet } from "../openSample";
import { callServer, logIn, nextCall, stateOf, withdrawAsManager, writeAsManager } from "../server";
import { jpeg } from "../ssp/samples";

const bubbles = (page: Page) => page.locator(".chatBox");
const field = (page: Page) => page.getByRole("textbox", { name: "消息" });
const send = (page: Page) => page.getByRole("button", { name: "发送", exact: true });
const sendAgain = (page: Page) => page.getByRole("button", { name: "重新发送" });
const openPanel = (page: Page) => page.getByRole("button", { name: "更多", exact: true }).tap();
/** What the manager has read last. */
async function arrivedTexts(page: Page, count = 3) {
  const [conversation] = (await stateOf(page)).conversations as { messages: { text: string }[] }[];
  return conversation?.messages.slice(-count).map(({ text }) => text);
}
/** 林小路's own. */
const manager = 201;

test("user and manager write to each other, and no word is lost or comes twice", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupInsuranceChatView"));
  await expect(page.getByText("好的，给您留了车位")).toBeInViewport();
  await expect(bubbles(page)).toHaveCount(20);

  await field(page).fill("  停车场 ");
  await tapTwice(page, send(page));
  await expect(page.getByText("停车场", { exact: true })).toHaveCount(1);
  await expect(field(page)).toHaveValue("");
  await expect(field(page)).toBeFocused();
  await writeAsManager(page, manager, "门口见");
  await expect(page.getByText("门口见")).toBeInViewport();

  await nextCall(page, { method: "sendMessage", reply: { status: 500, text: "" } });
  await field(page).fill("几点？");
  await send(page).tap();
  await expect(sendAgain(page)).toBeVisible();
  await openPanel(page);
  await takePictures(page, "chat");
  await page.reload();
  await sendAgain(page).tap();
  await expect.poll(() => arrivedTexts(page, 1)).toEqual(["几点？"]);
  await expect(sendAgain(page)).toHaveCount(0);
  await expect(page.getByText("几点？")).toHaveCount(1);

  // Another phone has it all
  await page.evaluate(() => {
    for (const key of Object.keys(localStorage)) if (key.includes("insureChats")) delete localStorage[key];
  });
  await page.reload();
  await expect(page.getByText("几点？")).toHaveCount(1);
  await expect(page.getByText("停车场", { exact: true })).toHaveCount(1);
});

test("older messages come in above, withdrawn ones go, and without a network all can be read", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupInsuranceChatView"));
  const more = page.getByRole("button", { name: "查看更多" });
  await more.tap();
  await expect(bubbles(page)).toHaveCount(40);
  await more.tap();
  await expect(more).toHaveCount(0);
  await expect(page.getByText("以后您的车险由我负责")).toBeAttached();
  await expect(page.getByText("报价单稍后发您")).toHaveCount(0);

  await writeAsManager(page, manager, "写错了");
  await expect(page.getByText("写错了")).toBeVisible();
  await withdrawAsManager(page, manager);
  await expect(page.getByText("写错了")).toHaveCount(0);

  await setPhone(page, { network: false });
  await field(page).fill("在吗");
  await send(page).tap();
  await expect(page.getByText("网络连接不给力")).toBeVisible();
  await expect(field(page)).toHaveValue("在吗");
  await page.goto(addressOf("SetupAutoInsuranceServeView"));
  await untilOpen(page);
  await page.getByRole("button", { name: "客户经理" }).tap();
  await expect(page.getByText("好的，给您留了车位")).toBeInViewport();
});

test("a photo goes out and opens", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupInsuranceChatView"));
  await openPanel(page);
  await page.getByRole("button", { name: "图片" }).tap();
  await page.getByRole("button", { name: "拍照" }).tap();
  const photo = page.getByRole("button", { name: "照片" }).last();
  await expect(photo.locator("img")).toHaveAttribute("src", /^data:image\/jpeg;base64,/);
  await expect(page.getByText("图片发送中")).toHaveCount(0);
  await expect(sendAgain(page)).toHaveCount(0);
  await photo.tap();
  await expect(page.getByRole("dialog", { name: "照片" })).toBeVisible();
});

test("a text whose answer got lost is there once, however soon it is sent again", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupInsuranceChatView"));
  await expect(page.getByText("好的，给您留了车位")).toBeInViewport();
  await nextCall(page, { method: "sendMessage", lost: true });
  await field(page).fill("带孩子可以吗？");
  await send(page).tap();
  await sendAgain(page).tap();
  await expect(sendAgain(page)).toHaveCount(0);
  await expect(page.getByText("带孩子可以吗？")).toHaveCount(1);
  await field(page).fill("一个人来");
  await send(page).tap();
  await expect
    .poll(() => arrivedTexts(page))
    .toEqual(["好的，给您留了车位。请带上身份证和行驶证，到了给我打电话。", "带孩子可以吗？", "一个人来"]);
});

test("a photo and three texts on a slow line reach the manager in their order", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupInsuranceChatView"));
  await openPanel(page);
  await nextCall(page, { method: "sendMessage", delay: 3 });
  await page.getByRole("button", { name: "图片" }).tap();
  await page.getByRole("button", { name: "拍照" }).tap();
  await expect(page.getByText("图片发送中")).toBeVisible();
  await pressBack(page);
  const texts = ["第一句", "第二句", "第三句"];
  for (const text of texts) {
    await field(page).fill(text);
    await send(page).tap();
    await expect(field(page)).toHaveValue("");
  }
  await expect.poll(() => arrivedTexts(page, 4)).toEqual(["Picture", ...texts]);
  await expect(sendAgain(page)).toHaveCount(0);
});

test("forty photos are there after a restart, also those that have made room on the phone", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupInsuranceChatView"));
  await expect(page.getByText("好的，给您留了车位")).toBeInViewport();
  const userId = await page.evaluate(() => {
    const key = Object.keys(localStorage).find((key) => key.includes("insureChats")) ?? "";
    const record = JSON.parse(localStorage[key]);
    const time = "2024-05-17 10:00:00";
    for (let i = 0; i < 40; i++)
      record.insureChats.push({ toUid: 201, chattype: "1", createtime: time, updateTime: time });
    localStorage[key] = JSON.stringify(record);
    return Number.parseInt(key, 10);
  });
  // The open conversation would fetch the first of them before the last is there
  await page.goto("about:blank");
  const photo = [null, MediaInfo.of({ format: "jpg" }), jpeg];
  for (let i = 0; i < 40; i++) await callServer(page, InsuranceRemoteServer, "sendMessage", userId, manager, ...photo);
  await page.goto(addressOf("SetupInsuranceChatView"));
  await expect(bubbles(page)).toHaveCount(20);
  await page.getByRole("button", { name: "查看更多" }).tap();
  const photos = page.getByRole("button", { name: "照片" }).locator("img");
  await expect(photos).toHaveCount(40);
  const widths = () => photos.evaluateAll((images: HTMLImageElement[]) => images.map((image) => image.naturalWidth));
  await expect.poll(async () => new Set(await widths())).toEqual(new Set([320]));
});

test("what can't go out comes back without a word lost", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupInsuranceChatView"));
  const refusal = page.getByText("请不要输入表情");
  await nextCall(page, { method: "isContainEmoji", delay: 1 });
  await field(page).fill("好的😀");
  await send(page).tap();
  await field(page).fill("下午见");
  await expect(refusal).toBeVisible();
  await expect(field(page)).toHaveValue("下午见");

  await nextCall(page, { method: "isContainEmoji", refusal: { code: "M-01" } });
  await send(page).tap();
  await page.getByRole("button", { name: "登录" }).tap();
  await submitLogin(page, "13800010086");
  await expect(page.locator(".home_SelectWidgetList")).toBeVisible();
  await page.evaluate((hash) => {
    location.hash = hash;
  }, addressOf("SetupInsuranceChatView").slice(2));
  await expect(field(page)).toHaveValue("下午见");
  await expect(sendAgain(page)).toHaveCount(0);
});

test("who looks at the manager's page finds on his return what has gone out, and what he has begun", async ({
  page,
}) => {
  await logIn(page);
  await page.goto(addressOf("SetupInsuranceChatView"));
  const lookAway = async (sent: string) => {
    await page.getByRole("button", { name: "客户经理资料" }).tap();
    await expect.poll(() => arrivedTexts(page, 1)).toEqual([sent]);
    await untilQuiet(page);
    await page.goBack();
    await expect(page.getByText(sent, { exact: true })).toBeVisible();
  };
  await nextCall(page, { method: "isContainEmoji", delay: 2 });
  await field(page).fill("好的");
  await send(page).tap();
  await field(page).fill("下午见");
  await lookAway("好的");
  await expect(field(page)).toHaveValue("下午见");

  await nextCall(page, { method: "sendMessage", delay: 2 });
  await send(page).tap();
  await expect(page.getByText("下午见", { exact: true })).toBeVisible();
  await lookAway("下午见");
});

test("a resident asks two managers for a quote, compares them and calls the cheaper one", async ({ page, clock }) => {
  test.slow(); // Two managers take their time
  await logIn(page);
  const enquire = async () => {
    await openPanel(page);
    await page.getByRole("button", { name: "车险询价" }).tap();
    await page.getByRole("button", { name: "提交" }).tap();
    await expect(page.getByText("请输入姓名", { exact: true }).last()).toBeVisible();
    await page.getByRole("button", { name: "确定" }).tap();
    await page.getByLabel("姓名").fill("林小路");
    await page.getByRole("button", { name: "男", exact: true }).tap();
  };
  await page.goto(addressOf("SetupInsuranceChatView"));
  await enquire();
  // What was typed is there again, with the prefix that was chosen
  await page.getByRole("button", { name: "车辆归属地" }).tap();
  await untilOpen(page);
  await page.getByRole("button", { name: "返回" }).tap();
  await untilOpen(page);
  await expect(page.getByLabel("姓名")).toHaveValue("林小路");
  await takePictures(page, "enquiry");
  await tapTwice(page, page.getByRole("button", { name: "提交" }));
  await expect(page.getByText("姓\t名:林小路")).toHaveCount(2); // He has asked last week, too
  await expect(page.getByText("合计:￥3710 元").last()).toBeInViewport();

  await page.goto(addressOf("SetupManagerNearbyView"));
  const other = Insureuser.of({ id: 208, displyName: "罗景程" });
  await openSample<typeof insuranceSlots>(page, "SetupInsuranceChatView", { chosenManager: other });
  await enquire();
  // He closes the box, corrects the plate and sends again, and leaves while it is on its way
  const plate = page.getByRole("textbox", { name: "车牌号码" });
  await plate.fill("8K365");
  await setPhone(page, { positionAnswer: "time-out" });
  await nextCall(page, { method: "sendInsurePriceRequest", delay: 4 });
  // The enquiry waits for his position
  await stopTime(page, clock);
  await page.getByRole("button", { name: "提交" }).tap();
  await expect(page.getByText("正在提交询价信息")).toBeVisible();
  await page.keyboard.press("Escape");
  await expect(page.getByText("正在提交询价信息")).toBeHidden();
  await plate.fill("8K356");
  await clock.runFor(500); // After the box the page takes no taps at first
  await page.getByRole("button", { name: "提交" }).tap();
  await clock.resume();
  await expect(page.getByText("正在提交询价信息")).toBeVisible();
  await page.getByRole("button", { name: "返回" }).tap({ force: true });
  await expect(page.getByText("姓\t名:林小路")).toHaveCount(1);
  await expect(page.getByText("详情>>")).toHaveCount(3);

  await page.goto(addressOf("SetupAutoInsuranceServeView"));
  await expect(page.getByText("客户经理罗景程给您发来车险报价，合计3615元")).toBeVisible();
  await page.goto(addressOf("SetupQuotedHistoryView"));
  await expect(page.getByText("详情>>")).toHaveCount(10);
  await takePictures(page, "quotes");
  await page.getByText("详情>>").last().tap();
  await expect(page.getByRole("heading", { name: "车险报价详情 罗景程" })).toBeVisible();
  await expect(page.getByRole("link", { name: "打电话" })).toHaveAttribute("href", "tel:13800010108");
  await takePictures(page, "quote");
});

test("who doesn't hear which manager is his can ask again", async ({ page }) => {
  await logIn(page);
  const again = page.getByRole("button", { name: "重试" });
  const fail = () => nextCall(page, { method: "getInsureUserInfo", reply: { status: 500, text: "" } });
  await page.goto(addressOf("SetupAboutView"));
  await untilOpen(page);
  await fail();
  await openSample(page, "SetupAccountManagerDetailView");
  await expect(page.getByText("服务内容")).toBeVisible();
  await takePictures(page, "manager-unsure");
  await again.tap();
  await expect(page.getByRole("button", { name: "解绑" })).toBeVisible();

  await page.goto(addressOf("SetupInsuranceChatView"));
  await fail();
  await page.reload();
  await again.tap();
  await expect(page.getByText("好的，给您留了车位")).toBeInViewport();
});

test("who has no manager is led to those near by", async ({ page }) => {
  await logIn(page, "13800010001");
  await page.goto(addressOf("SetupInsuranceChatView"));
  await expect(page.getByText('您还未绑定客户经理,去"附近"看看吧!')).toBeVisible();
  await takePictures(page, "no-manager");
  await page.getByRole("button", { name: "查看附近客户经理" }).tap();
  await expect(page.getByRole("heading", { name: "附近" })).toBeVisible();
  // Whom he only looks at isn't his
  await page.getByRole("button", { name: "杜若溪" }).first().tap();
  await untilOpen(page);
  await pressBack(page);
  await expect(page.getByRole("heading", { name: "附近" })).toBeVisible();
  await pressBack(page);
  await expect(page.getByText('您还未绑定客户经理,去"附近"看看吧!')).toBeVisible();
});
