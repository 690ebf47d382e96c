import type { Page } from "@playwright/test";
import { addressOf, expect, swipe, tapTwice, test } from "../app";
import { logIn } from "../server";

// A form with all kinds of fields
test.beforeEach(async ({ page }) => {
  await logIn(page, "13800010002");
  await page.goto(addressOf("SetupRegisterCarView"));
});

/** Types a word as an input method does: its sounds first, letter by letter, then the word in their place. */
async function compose(page: Page, sounds: string, word: string) {
  const keyboard = await page.context().newCDPSession(page);
  const key = { key: "Process", windowsVirtualKeyCode: 229 };
  for (let end = 1; end <= sounds.length; end++) {
    await keyboard.send("Input.dispatchKeyEvent", { type: "rawKeyDown", ...key });
    await keyboard.send("Input.imeSetComposition", {
      text: sounds.slice(0, end),
      selectionStart: end,
      selectionEnd: end,
    });
    await keyboard.send("Input.dispatchKeyEvent", { type: "keyUp", ...key });
  }
  await keyboard.send("Input.insertText", { text: word });
}

test("composed Chinese stays as it was chosen, also where letters become capitals", async ({ page }) => {
  const plate = page.getByRole("textbox", { name: "车牌号码" });
  await plate.focus();
  await compose(page, "xue", "学");
  await page.keyboard.type("8k3");
  await expect(plate).toHaveValue("学8k3");
  await page.keyboard.press("Enter");
  await expect(page.getByRole("textbox", { name: "车辆识别代码" })).toBeFocused();
  await expect(plate).toHaveValue("学8K3");
});

test("what the first of two quick taps has opened stays open", async ({ page, clock }) => {
  await tapTwice(page, page.getByRole("button", { name: "车辆类型" }), clock);
  await page.waitForTimeout(300);
  await expect(page.getByRole("listbox")).toBeVisible();
});

test("the wheel turns under the finger and by keys; only its own button takes the choice", async ({ page }) => {
  const type = page.getByRole("button", { name: "车辆类型" });
  const wheel = page.getByRole("listbox");
  const chosen = wheel.getByRole("option", { selected: true });

  await type.tap();
  await expect(chosen).toHaveText("小型汽车");
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("ArrowDown");
  await page.getByRole("button", { name: "完成" }).tap();
  await expect(type).toHaveText(/两轮或三轮摩托车/);
  await expect(wheel).toBeHidden();

  await type.tap();
  await swipe(page, [195, 740], [195, 640]);
  await expect(chosen).toHaveText("外籍汽车");
  await page.keyboard.press("Escape");
  await expect(wheel).toBeHidden();
  await expect(type).toHaveText(/两轮或三轮摩托车/);
  await expect(type).toBeFocused();
});
