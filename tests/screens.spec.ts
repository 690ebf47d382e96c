import { existsSync, readdirSync, readFileSync } from "node:fs";
import { AxeBuilder } from "@axe-core/playwright";
import type { Page } from "@playwright/test";
import type { ViewName } from "../mobile/client/core/places";
import { addressOf, expect, test } from "./app";
import { logIn } from "./server";

// Half-way through a fade no text has its contrast
test.use({ contextOptions: { reducedMotion: "reduce" } });

/** Opens a screen by its address, with nothing that the screen before would have left for it. */
async function open(page: Page, view: ViewName) {
  await page.goto(addressOf(view));
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  await expect(page.getByRole("status", { name: "努力加载中" })).toBeHidden();
}

/** What could be tapped but looks the same while a finger lies on it. */
async function findDeadButtons(page: Page) {
  const phone = await page.context().newCDPSession(page);
  await phone.send("DOM.enable");
  await phone.send("CSS.enable");
  const { root } = await phone.send("DOM.getDocument");
  const { nodeIds } = await phone.send("DOM.querySelectorAll", { nodeId: root.nodeId, selector: "a, button:enabled" });
  const looks = () =>
    page.locator("a, button:enabled").evaluateAll((buttons) =>
      buttons.map((button) => {
        for (const animation of button.getAnimations()) animation.finish();
        const { opacity, backgroundColor } = getComputedStyle(button);
        return { look: opacity + backgroundColor, html: button.outerHTML };
      }),
    );
  const before = await looks();
  for (const nodeId of nodeIds) await phone.send("CSS.forcePseudoState", { nodeId, forcedPseudoClasses: ["active"] });
  const pressed = await looks();
  await phone.detach();
  return before.filter(({ look }, i) => look === pressed[i]?.look).map(({ html }) => html);
}

for (const area of readdirSync("mobile/client")) {
  const table = `mobile/client/${area}/screens.ts`;
  if (!existsSync(table)) continue;
  const views = Array.from(readFileSync(table, "utf8").matchAll(/^ {2}(\w+):/gm), ([, view]) => view as ViewName);

  test(`${area}: every screen opens for a guest`, async ({ page, errors }) => {
    page.on("dialog", (box) => {
      errors.push(box.message());
      box.accept();
    });
    for (const view of views) await open(page, view);
  });

  test(`${area}: a screen reader finds its way on every screen, and every button answers a touch`, async ({ page }) => {
    await logIn(page);
    for (const view of views) {
      await open(page, view);
      const { violations } = await new AxeBuilder({ page }).setLegacyMode().analyze();
      const faults = violations.filter(({ impact }) => impact === "serious" || impact === "critical");
      const found = faults.map(({ help, nodes }) => [help, nodes.map(({ html }) => html)]);
      expect.soft(found, view).toEqual([]);
      expect.soft(await findDeadButtons(page), view).toEqual([]);
    }
  });
}
