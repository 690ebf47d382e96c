import { AxeBuilder } from "@axe-core/playwright";
import { expect, test } from "../app";

// Half-way through a fade no text has its contrast
test.use({ contextOptions: { reducedMotion: "reduce" } });

test("a screen reader finds its way on all pieces, and none is wider than a small phone", async ({ page }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await page.goto("/device/pieces");
  await expect(page.getByRole("heading", { name: "form" })).toBeVisible();
  const { violations } = await new AxeBuilder({ page }).setLegacyMode().analyze();
  const faults = violations.filter(({ impact }) => impact === "serious" || impact === "critical");
  expect(faults.map(({ help, nodes }) => [help, nodes.map(({ html }) => html)])).toEqual([]);

  await page.evaluate(() => {
    document.documentElement.style.fontSize = "150%";
  });
  expect(await page.evaluate(() => document.documentElement.scrollWidth)).toBe(360);
});
