import { orgName } from "../../mobile/client/core/MobileConstants";
import type { UadviseComment } from "../../mobile/shared/model/UadviseComment";
import { UserRemoteService } from "../../mobile/shared/UserRemoteService";
import { addressOf, expect, pressBack, submitLogin, test, tile } from "../app";
import { untilOpen, untilQuiet } from "../openSample";
import { answerQuestions, callServer, holdAnswers, logIn, nextCall } from "../server";

const lost = "滨江东路云桥路口的绿灯能不能再长一点？";

test("feedback that fails waits below, goes out later, and its reply is read there", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupAdviseView2"));
  await expect(page.getByText("您好，谢谢您的建议！")).toBeVisible();
  const field = page.getByRole("textbox");
  const unsent = page.getByRole("button", { name: "重新发送" });

  await nextCall(page, { method: "advise", reply: { status: 500, text: "" } });
  await field.fill(lost);
  await page.getByRole("button", { name: "发送", exact: true }).tap();
  await expect(unsent).toBeVisible();
  await expect(field).toHaveValue("");
  await field.fill("还没写完");

  // Nothing is lost with the page, and nothing hides it while the server is silent
  await nextCall(page, { method: "getUadviseComments", reply: { status: 500, text: "" } });
  await page.reload();
  await expect(page.getByRole("button", { name: "重试" })).toBeVisible();
  await expect(page.getByText(lost)).toBeVisible();
  await expect(field).toHaveValue("还没写完");

  await unsent.tap();
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(page.getByText("您好，谢谢您的建议！")).toBeVisible();
  await expect(unsent).toBeHidden();
  await expect(page.getByText(lost)).toBeVisible();

  await answerQuestions(page, "我们明天去现场测量。");
  await page.reload();
  await expect(page.getByText("我们明天去现场测量。")).toBeVisible();
  const unread = () => callServer(page, UserRemoteService, "getPushMessage", 0, 0, 0, -1);
  await expect.poll(async () => JSON.stringify(await unread())).not.toContain("YJHF");
});

test("who leaves while his message is on its way finds out on his return what became of it", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupAdviseView2"));
  const field = page.getByRole("textbox");
  for (const [text, order] of [
    [lost, { reply: { status: 500, text: "" } }],
    ["谢谢你们", {}],
  ] as const) {
    await nextCall(page, { method: "advise", delay: 2, ...order });
    await field.fill(text);
    await page.getByRole("button", { name: "发送", exact: true }).tap();
    await page.goto(addressOf("SetupAboutView"));
    await untilOpen(page);
    await page.goBack();
    await expect(field).toHaveValue(text);
    await expect(field).toHaveValue("");
    await expect(page.getByText(text)).toBeVisible();
  }
  await expect(page.getByRole("button", { name: "重新发送" })).toHaveCount(1);
});

test("a message that goes out while the ones before it are on their way stands there, too", async ({ page }) => {
  await logIn(page);
  await nextCall(page, { method: "getComments", delay: 3 });
  await page.goto(addressOf("SetupAdviseView2"));
  await page.getByRole("textbox").fill(lost);
  await page.getByRole("button", { name: "发送", exact: true }).tap();
  await expect(page.getByText("您好，谢谢您的建议！")).toBeVisible();
  await expect(page.getByText(lost)).toBeVisible();
});

test("in a browser without a storage, a text stays in its field until it has arrived", async ({ page }) => {
  await page.addInitScript(() =>
    Object.defineProperty(window, "localStorage", {
      get() {
        throw new DOMException("", "SecurityError");
      },
    }),
  );
  await page.goto(addressOf("SetupLoginView"));
  await submitLogin(page, "13800010086");
  await expect(page).toHaveURL(addressOf("SetupHomeView"));
  for (const view of ["SetupAdviseView2", "SetupClwzServiceView"] as const) {
    await page.goto(addressOf(view));
    await untilOpen(page);
    if (view === "SetupClwzServiceView") await page.getByRole("button", { name: "输入文字" }).tap();
    const field = page.getByRole("textbox");
    await field.fill(lost);
    await nextCall(page, { method: "advise", reply: { status: 500, text: "" } });
    const send = page.getByRole("button", { name: "发送", exact: true });
    await send.tap();
    await expect(page.getByText("发送中")).toBeHidden();
    await expect(field).toHaveValue(lost);
    await send.tap();
    await expect(field).toHaveValue("");
  }
});

test("the same words, sent again before the phone has heard of them, are said once", async ({ page }) => {
  await logIn(page);
  const count = async (...about: unknown[]) => {
    const said = await callServer(page, UserRemoteService, "getUadviseComments", orgName, ...about);
    return (said as UadviseComment[]).filter(({ adviseText }) => adviseText === lost).length;
  };
  await page.goto(addressOf("SetupAdviseView"));
  await page.getByRole("textbox").fill(lost);
  await nextCall(page, { method: "advise", lost: true });
  for (const _ of "12") {
    await page.getByRole("button", { name: "提交反馈" }).tap();
    await page.getByRole("button", { name: "确定" }).tap();
  }
  expect(await count()).toBe(1);

  await page.goto(addressOf("SetupClwzServiceView"));
  await page.getByRole("button", { name: "输入文字" }).tap();
  await page.getByRole("textbox").fill(lost);
  await nextCall(page, { method: "advise", delay: 3 });
  for (const _ of "12") {
    await page.getByRole("button", { name: "发送" }).tap();
    await expect(page.getByText("发送中....")).toBeVisible();
    await pressBack(page);
    await expect(page.getByText("发送中....")).toBeHidden();
  }
  await expect(page.locator(".messageDialog_panel_right", { hasText: lost })).toHaveCount(1);
  await expect(page.getByRole("textbox")).toHaveValue("");
  expect(await count("clwz", null)).toBe(1);
});

test("a question that was on its way when the app ended stands on its page, and not in the field", async ({ page }) => {
  await logIn(page);
  // The home page has heard of all else
  await page.goto("/");
  await untilQuiet(page);
  await tile(page, "车辆违章").tap();
  await page.getByRole("button", { name: "输入文字" }).tap();
  await page.getByRole("textbox").fill(lost);
  const taken = new Promise<void>((resolve) =>
    page.route("**/remote/user", (route) => route.fetch().then(() => resolve()), { times: 1 }),
  );
  await page.getByRole("button", { name: "发送" }).tap();
  await taken;
  // He could send it again as long as other news are on their way
  const letCome = await holdAnswers(page, "getServiceNewsCards");
  await page.reload();
  await expect(page.locator(".messageDialog_panel_right", { hasText: lost })).toHaveCount(1);
  await expect(page.getByRole("textbox")).toHaveValue("");
  letCome();
});

for (const [clockIs, ms] of [
  ["right", 0],
  ["an hour fast", 3_600_000],
] as const)
  test(`feedback whose answer got lost is sent once, by a phone whose clock is ${clockIs}`, async ({ page, clock }) => {
    await clock.setSystemTime(Date.now() + ms);
    await logIn(page);
    await page.goto(addressOf("SetupAdviseView2"));
    const unsent = page.getByRole("button", { name: "重新发送" });
    const send = async (text: string) => {
      await nextCall(page, { method: "advise", lost: true });
      await page.getByRole("textbox").fill(text);
      await page.getByRole("button", { name: "发送", exact: true }).tap();
      await expect(unsent).toBeVisible();
    };
    await send(lost);
    await unsent.tap();
    await page.getByRole("button", { name: "确定" }).tap();
    await expect(unsent).toBeHidden();
    await expect(page.getByText(lost)).toHaveCount(1);

    await send("谢谢你们");
    await page.reload();
    await expect(page.getByText(lost)).toHaveCount(1);
    await expect(page.getByText("谢谢你们")).toHaveCount(1);
    await expect(unsent).toBeHidden();
  });

test("a message is deleted by a long press, and by the keyboard", async ({ page }) => {
  await logIn(page);
  await page.goto(addressOf("SetupAdviseView2"));
  await untilOpen(page);
  const asked = page.getByText("希望会堂街多装一盏路灯。");
  const remove = page.getByRole("button", { name: /^删除/ });
  const agree = async () => {
    await page.getByRole("button", { name: "确定" }).tap();
    await expect(page.getByText("删除成功！")).toBeVisible();
    await page.keyboard.press("Escape");
  };

  await asked.dispatchEvent("pointerdown", { isPrimary: true });
  await remove.first().tap();
  await agree();
  await expect(asked).toBeHidden();
  await remove.press("Enter");
  await agree();
  await page.reload();
  await untilOpen(page);
  await expect(page.locator(".advise_row")).toHaveCount(0);
});

test("a resident hears of a newer version, and the guide leads him back", async ({ page }) => {
  await page.goto(addressOf("SetupSettingHomeView"));
  await untilOpen(page);
  await expect(page.getByText("版本更新")).toBeHidden();
  await page.getByRole("button", { name: "功能介绍" }).tap();
  await page.getByRole("button", { name: "跳过" }).tap();
  await expect(page.getByRole("heading", { name: /^关于/ })).toBeVisible();

  for (const _ of ["row", "tap"]) await nextCall(page, { method: "newVersion", result: "http://127.0.0.1:1/new" });
  await page.reload();
  const question = page.waitForEvent("dialog");
  page.getByRole("button", { name: /版本更新/ }).tap();
  const box = await question;
  expect(box.message()).toContain("有版本更新,确定更新吗?");
  await box.dismiss();
});
