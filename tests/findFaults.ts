import { AxeBuilder } from "@axe-core/playwright";
import { expect, type Page } from "@playwright/test";

/** What would stop a screen reader's user on this page: each fault with the places that have it. */
export async function findFaults(page: Page) {
  // A button that was tapped stays pale for a moment
  await expect(page.locator("button:active, a:active")).toHaveCount(0);
  // The checks stay in the page, and are large
  const isLoaded = await page.evaluate(() => "axe" in window);
  const checks = new AxeBuilder(isLoaded ? { page, axeSource: "axe" } : { page });
  const { violations } = await checks
    .setLegacyMode()
    .options({ resultTypes: ["violations"] })
    .analyze();
  const faults = violations.filter(({ impact }) => impact === "serious" || impact === "critical");
  return faults.map(({ help, nodes }) => [help, nodes.map(({ html }) => html)]);
}
