import type { Page } from "@playwright/test";
import { expect, test } from "./app";
import { samplePage } from "./samplePage";

let sampleForm: string;

test.beforeAll(async () => {
  sampleForm = await samplePage("sampleForm.ts");
});

test.beforeEach(async ({ page }) => {
  await page.route("/form", (route) => route.fulfill({ contentType: "text/html; charset=utf-8", body: sampleForm }));
  await page.emulateMedia({ reducedMotion: "reduce" });
  await page.goto("/form");
});

const field = (page: Page, name: string) => page.getByRole("textbox", { name });
const sent = (page: Page) => page.getByRole("status");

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

/** Moves a finger up or down the screen. */
async function pull(page: Page, x: number, from: number, to: number) {
  const finger = await page.context().newCDPSession(page);
  await finger.send("Input.dispatchTouchEvent", { type: "touchStart", touchPoints: [{ x, y: from }] });
  for (let step = 1; step <= 10; step++) {
    const y = from + ((to - from) * step) / 10;
    await finger.send("Input.dispatchTouchEvent", { type: "touchMove", touchPoints: [{ x, y }] });
  }
  await finger.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
}

test("composed Chinese arrives as it was chosen, also where letters become capitals", async ({ page }) => {
  await field(page, "姓名").focus();
  await compose(page, "linxiaolu", "林小路");
  await field(page, "车牌号码").focus();
  await compose(page, "xue", "学");
  await page.keyboard.type("8k3");
  await expect(field(page, "车牌号码")).toHaveValue("学8k3");
  for (const name of ["车牌号码", "车辆识别代码", "驾驶证号"]) await field(page, name).press("Enter");
  await expect(sent(page)).toHaveText("林小路|特A学8K3|02|900101199001010012X");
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
  await pull(page, 195, 740, 640);
  await expect(chosen).toHaveText("外籍汽车");
  await page.keyboard.press("Escape");
  await expect(wheel).toBeHidden();
  await expect(type).toHaveText(/两轮或三轮摩托车/);
  await expect(type).toBeFocused();
});
