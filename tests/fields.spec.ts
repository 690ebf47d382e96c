import { expect, tapTwice, test } from "./app";
import { captchaFor, nextCall } from "./server";

test.use({ contextOptions: { reducedMotion: "reduce" } });

test.beforeEach(({ page }) => page.goto("/device/pieces"));

test("a day is one that its month has, and who cancels an empty choice gets today", async ({ page, clock }) => {
  await clock.setFixedTime("2013-01-31T23:30:00Z");
  const empty = page.getByRole("button", { name: "车辆注册日期 选择日期" }).first();
  await empty.tap();
  await page.getByRole("button", { name: "取消" }).tap();
  const box = page.getByRole("button", { name: "车辆注册日期 2013-02-01" });
  await expect(box).toBeVisible();
  await clock.runFor(300);

  await box.tap();
  const day = page.getByRole("listbox", { name: "日" });
  await day.press("End");
  await expect(day.getByRole("option", { selected: true })).toHaveText("28");
  await page.getByRole("listbox", { name: "年" }).press("ArrowUp");
  await clock.runFor(200);
  await expect(day.getByRole("option")).toHaveCount(29);
  await day.press("End");
  await page.getByRole("listbox", { name: "年" }).press("ArrowDown");
  await page.getByRole("button", { name: "完成" }).tap();
  await expect(page.getByRole("button", { name: "车辆注册日期 2013-02-28" })).toBeVisible();
  await clock.runFor(300);

  await page.getByRole("button", { name: "车辆注册日期 2013-02-28" }).tap();
  await page.getByRole("button", { name: "清除" }).tap();
  await expect(empty).toBeVisible();
});

test("a masked number gives way to a new one, and comes back when there is none", async ({ page }) => {
  const field = page.getByRole("textbox", { name: "档案编号" }).nth(1);
  await field.focus();
  await expect(field).toHaveValue("");
  await field.blur();
  await expect(field).toHaveValue("9001****1111");
  await field.focus();
  await page.keyboard.type("900100222222");
  await field.blur();
  await field.focus();
  await expect(field).toHaveValue("900100222222");
});

test("the captcha is drawn for this browser, and a tap brings another", async ({ page }) => {
  const picture = page.getByRole("button", { name: "点击更换验证码" });
  await expect(picture).toBeVisible();
  const first = await captchaFor(page);
  expect(first).toMatch(/^\w{4}$/);
  await page.getByRole("textbox", { name: "验证码" }).fill(first);
  await picture.tap();
  await expect(page.getByRole("textbox", { name: "验证码" })).toHaveValue("");
  await expect.poll(() => captchaFor(page)).not.toBe(first);

  await page.route("**/user/validatecode*", (route) => route.abort());
  await picture.tap();
  await expect(page.getByRole("alertdialog")).toContainText("验证码加载失败!");
  await page.unrouteAll();
  await page.getByRole("button", { name: "确定" }).tap();
  await page.getByRole("button", { name: "重新获取" }).tap();
  await expect(picture).toBeVisible();
});

test("what is written below a conversation goes once, and stays when it fails", async ({ page }) => {
  const text = page.getByRole("textbox", { name: "我来说两句" });
  const send = page.getByRole("button", { name: "发送" });
  const calls: string[] = [];
  page.on("request", (request) => request.method() === "POST" && calls.push(request.url()));
  await nextCall(page, { method: "advise", reply: { status: 502, text: "" } });
  await text.fill("鸭子过马路");
  await send.tap();
  await page.getByRole("button", { name: "确定" }).tap();
  await expect(text).toHaveValue("鸭子过马路");
  calls.length = 0;
  await tapTwice(page, send);
  await expect(text).toHaveValue("");
  expect(calls).toHaveLength(1);
});
