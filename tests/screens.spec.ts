import type { Page } from "@playwright/test";
import { places } from "../mobile/client/core/places";
import { addressOf, expect, test } from "./app";
import { findFaults } from "./findFaults";
import { openSample, untilOpen } from "./openSample";
import { logIn } from "./server";

/** What could be tapped but looks the same while a finger lies on it. */
async function findDeadButtons(page: Page): Promise<string[]> {
  const phone = await page.context().newCDPSession(page);
  await phone.send("DOM.enable");
  await phone.send("CSS.enable");
  const looks = () =>
    page.locator("a, button:enabled").evaluateAll((buttons) =>
      buttons.map((button) => {
        for (const animation of button.getAnimations()) animation.finish();
        const { opacity, backgroundColor } = getComputedStyle(button);
        const isNew = !("seen" in button);
        Object.assign(button, { seen: true });
        return { look: opacity + backgroundColor, html: button.outerHTML, isNew };
      }),
    );
  const before = await looks();
  let pressed: typeof before = [];
  try {
    const { root } = await phone.send("DOM.getDocument");
    const { nodeIds } = await phone.send("DOM.querySelectorAll", {
      nodeId: root.nodeId,
      selector: "a, button:enabled",
    });
    for (const nodeId of nodeIds) await phone.send("CSS.forcePseudoState", { nodeId, forcedPseudoClasses: ["active"] });
    pressed = await looks();
  } catch {
    // An answer has drawn the screen anew meanwhile
  } finally {
    // Lifts the finger
    await phone.detach();
  }
  // Then it is looked at again
  if (before.length !== pressed.length || pressed.some(({ isNew }) => isNew)) return findDeadButtons(page);
  return before.filter(({ look }, i) => look === pressed[i]?.look).map(({ html }) => html);
}

/**
 * What a finger can't reach where the phone's own strip lies over the lower end of the page, and its notch over a side, however
 * far that scrolls. A map can be pushed.
 */
const findBuried = (page: Page) =>
  page.locator("a, button:enabled:not(.map-overlay), input, summary").evaluateAll((buttons) => {
    const root = getComputedStyle(document.documentElement);
    const edge = (name: string) => Number.parseFloat(root.getPropertyValue(name)) - 1;
    const buried = buttons.filter((button) => {
      button.scrollIntoView({ block: "center" });
      const { top, bottom, left, right, width } = button.getBoundingClientRect();
      const end = bottom - Number.parseFloat(getComputedStyle(button).paddingBottom);
      const isBelow = top > innerHeight / 2 && end > innerHeight - edge("--edge");
      // What is as wide as the page has its words in the middle, or a border beside them
      const isBeside =
        width && width < innerWidth && (left < edge("--edge-left") || right > innerWidth - edge("--edge-right"));
      return isBelow || isBeside;
    });
    return buried.map((button) => button.outerHTML);
  });

for (const { area } of places) {
  const { folder, views } = area;

  test(`${folder}: every screen opens by its address for a guest`, async ({ page, errors }) => {
    test.setTimeout(test.info().timeout + 3000 * views.length);
    page.on("dialog", (box) => {
      errors.push(box.message());
      box.accept();
    });
    for (const view of views) {
      await page.goto(addressOf(view));
      await untilOpen(page);
    }
  });

  test(`${folder}: a screen reader finds its way on every screen, and every button answers a touch`, async ({
    page,
  }) => {
    test.setTimeout(test.info().timeout + 6000 * views.length);
    const phone = await page.context().newCDPSession(page);
    // Older browsers don't know it, and have no strip then
    await phone
      .send("Emulation.setSafeAreaInsetsOverride", { insets: { top: 47, right: 20, bottom: 34, left: 20 } })
      .catch(() => {});
    await logIn(page);
    for (const view of views) {
      await openSample(page, view);
      expect.soft(await findFaults(page), view).toEqual([]);
      // What an answer draws anew at that moment looks the same once, a dead button always
      await expect
        .configure({ soft: true })
        .poll(() => findDeadButtons(page), view)
        .toEqual([]);
      expect.soft(await findBuried(page), view).toEqual([]);
    }
  });
}
