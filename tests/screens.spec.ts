import { existsSync, readdirSync, readFileSync } from "node:fs";
import { AxeBuilder } from "@axe-core/playwright";
import type { Page } from "@playwright/test";
import type { ViewName } from "../mobile/client/core/places";
import { addressOf, expect, test } from "./app";
import { logIn } from "./server";

/** Opens a screen by its address, with nothing that the screen before would have left for it. */
async function open(page: Page, view: ViewName) {
  await page.goto(addressOf(view));
  await expect(page.locator(".ui-pages > *")).toHaveCount(1);
  await expect(page.getByRole("status", { name: "努力加载中" })).toBeHidden();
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

  test(`${area}: a screen reader finds its way on every screen`, async ({ page }) => {
    await logIn(page);
    for (const view of views) {
      await open(page, view);
      const { violations } = await new AxeBuilder({ page }).setLegacyMode().analyze();
      const faults = violations.filter(({ impact }) => impact === "serious" || impact === "critical");
      const found = faults.map(({ help, nodes }) => [help, nodes.map(({ html }) => html)]);
      expect.soft(found, view).toEqual([]);
    }
  });
}
