import type { Page } from "@playwright/test";
import { addressOf, expect, tapTwice, test } from "../app";
import { captchaFor, nextCall } from "../server";

/** One piece on the page of all. What it opens stands above them. */
const piece = (page: Page, name: string) => page.locator(`#${name} .states`);
const sheet = (page: Page) => page.locator(".ui-sheet[aria-modal]:not([inert])");
const alert = (page: Page) => page.getByRole("alertdialog");

test.beforeEach(({ page }) => page.goto("/device/pieces"));

test("a day is one that its month has, and who cancels an empty choice gets today", async ({ page, clock }) => {
  await clock.setFixedTime("2013-01-31T23:30:00Z");
  const empty = piece(page, "MDateBox").getByRole("button", { name: "车辆注册日期 选择日期" });
  await empty.tap();
  await sheet(page).getByRole("button", { name: "取消" }).tap();
  const box = piece(page, "MDateBox").getByRole("button", { name: "车辆注册日期 2013-02-01" });
  await expect(box).toBeVisible();
  await clock.runFor(300);

  await box.tap();
  const day = sheet(page).getByRole("listbox", { name: "日" });
  await day.press("End");
  await expect(day.getByRole("option", { selected: true })).toHaveText("28");
  await sheet(page).getByRole("listbox", { name: "年" }).press("ArrowUp");
  await clock.runFor(200);
  await expect(day.getByRole("option")).toHaveCount(29);
  await day.press("End");
  await sheet(page).getByRole("listbox", { name: "年" }).press("ArrowDown");
  await sheet(page).getByRole("button", { name: "完成" }).tap();
  await expect(piece(page, "MDateBox").getByRole("button", { name: "车辆注册日期 2013-02-28" })).toBeVisible();
  await clock.runFor(300);

  await piece(page, "MDateBox").getByRole("button", { name: "车辆注册日期 2013-02-28" }).tap();
  await sheet(page).getByRole("button", { name: "清除" }).tap();
  await expect(empty).toBeVisible();
});

test("a masked number gives way to a new one, and comes back when there is none", async ({ page }) => {
  const known = piece(page, "LicenceFields")
    .locator("div", { has: page.getByText("That of the account") })
    .last();
  const field = known.getByRole("textbox", { name: "档案编号" });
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

test("a whole plate that is pasted brings its prefix", async ({ page }) => {
  const car = piece(page, "CarFields").first();
  const plate = car.getByRole("textbox", { name: "车牌号码" }).first();
  await plate.fill("8K3");
  await page.keyboard.insertText("特B·5r721");
  await expect(plate).toHaveValue("5R721");
  await expect(car.getByRole("button", { name: "车辆归属地" }).first()).toHaveAccessibleName("车辆归属地 特B");
});

test("a number that is pasted with blanks comes whole", async ({ page }) => {
  const licence = piece(page, "LicenceFields").getByRole("textbox", { name: "驾驶证号" }).first();
  await licence.focus();
  await page.keyboard.insertText("900101 19990101 0018");
  await expect(licence).toHaveValue("900101199901010018");

  await page.goto(addressOf("SetupLoginView"));
  const phone = page.getByLabel("手机号码");
  await phone.fill("1");
  await page.keyboard.insertText("38 0001 0086");
  await expect(phone).toHaveValue("13800010086");
});

test("the captcha is drawn for this browser, and a tap brings another", async ({ page }) => {
  const picture = piece(page, "ValidateCodeBox").getByRole("button", { name: "点击更换验证码" });
  await expect(picture).toBeVisible();
  const first = await captchaFor(page);
  expect(first).toMatch(/^\w{4}$/);
  await piece(page, "ValidateCodeBox").getByRole("textbox", { name: "验证码" }).fill(first);
  await picture.tap();
  await expect(piece(page, "ValidateCodeBox").getByRole("textbox", { name: "验证码" })).toHaveValue("");
  await expect.poll(() => captchaFor(page)).not.toBe(first);

  await page.route("**/user/validatecode*", (route) => route.abort());
  await picture.tap();
  await expect(alert(page)).toContainText("验证码加载失败!");
  await page.unrouteAll();
  await alert(page).getByRole("button", { name: "确定" }).tap();
  await piece(page, "ValidateCodeBox").getByRole("button", { name: "重新获取" }).tap();
  await expect(picture).toBeVisible();
});

test("a captcha that doesn't come says so, and a tap brings another", async ({ page, clock }) => {
  const captcha = piece(page, "ValidateCodeBox");
  await expect(captcha.getByRole("button", { name: "点击更换验证码" })).toBeVisible();
  await page.route("**/user/validatecode*", () => {});
  await captcha.getByRole("button", { name: "点击更换验证码" }).tap();
  await clock.runFor(10_000);
  await expect(alert(page)).toContainText("验证码加载失败!");
  await alert(page).getByRole("button", { name: "确定" }).tap();
  await page.unrouteAll();
  await clock.runFor(1000);
  await captcha.getByRole("button", { name: "重新获取" }).tap();
  await expect(captcha.getByRole("button", { name: "点击更换验证码" })).toBeVisible();
});

test("what is written below a conversation goes once, and stays when it fails", async ({ page }) => {
  const text = piece(page, "InputAndBtn").getByRole("textbox", { name: "我来说两句" });
  const send = piece(page, "InputAndBtn").getByRole("button", { name: "发送" });
  const calls: string[] = [];
  page.on("request", (request) => request.method() === "POST" && calls.push(request.url()));
  await nextCall(page, { method: "advise", reply: { status: 502, text: "" } });
  await text.fill("鸭子过马路");
  await send.tap();
  await alert(page).getByRole("button", { name: "确定" }).tap();
  await expect(text).toHaveValue("鸭子过马路");
  calls.length = 0;
  await tapTwice(page, send);
  await expect(text).toHaveValue("");
  await expect(text).not.toBeFocused();
  expect(calls).toHaveLength(1);
});
