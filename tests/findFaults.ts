import { expect, type Page } from "@playwright/test";
import axe from "axe-core";

/** What would stop a screen reader's user on this page: each fault with the places that have it. */
export async function findFaults(page: Page) {
  // A button that was tapped stays pale for a moment
  await expect(page.locator("button:active, a:active")).toHaveCount(0);
  // The checks stay in the page, as they are large
  if (!(await page.evaluate(() => "axe" in window))) await page.evaluate(axe.source);
  return page.evaluate(async () => {
    // What fades in is pale until it stands there; a spinner never does
    for (const animation of document.getAnimations())
      if (animation.effect?.getComputedTiming().endTime !== Number.POSITIVE_INFINITY) animation.finish();
    const { violations } = await (window as unknown as { axe: typeof axe }).axe.run({ resultTypes: ["violations"] });
    const faults = violations.filter(({ impact }) => impact === "serious" || impact === "critical");
    return faults.map(({ help, nodes }) => [help, nodes.map(({ html }) => html)]);
  });
}
