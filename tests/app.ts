import { type Browser, test as base, type Clock, expect, type Locator, type Page } from "@playwright/test";
import { places, type ViewName } from "../mobile/client/core/places";
import type { Settings } from "../server/device/standIn";

export { expect };

/** A test of the app on a phone of 390 × 780, which must not fail unseen. */
export const test = base.extend<{ motion: boolean; firstStart: boolean; errors: string[]; clock: Clock }>({
  /**
   * Whether pages slide, and let nothing be tapped until they have come to rest. Only tests of just that need it; for the
   * others a page stands where it belongs at once.
   */
  motion: [false, { option: true }],
  contextOptions: ({ contextOptions, motion }, use) =>
    use(motion ? contextOptions : { ...contextOptions, reducedMotion: "reduce" }),
  /** Whether the phone has never seen the app, which then opens with its guide. */
  firstStart: [false, { option: true }],
  page: async ({ page, baseURL, motion, firstStart }, use) => {
    // Every test has a city of its own, with all its people as on the first day
    await page.context().addCookies([{ name: "traffic-world", value: crypto.randomUUID(), url: String(baseURL) }]);
    if (!motion) await page.addInitScript(takeTapsAtOnce);
    if (!firstStart) await returnToApp(page);
    await use(page);
  },
  /** The page's errors, also those that the app caught and told the console. A test that causes one takes it out again. */
  errors: [
    async ({ page }, use) => {
      const errors: string[] = [];
      page.on("pageerror", (error) => errors.push(error.stack || String(error)));
      page.on("console", (message) => {
        if (message.type() === "error" && !message.text().startsWith("Failed to load resource"))
          errors.push(message.text());
      });
      await use(errors);
      expect(errors).toEqual([]);
    },
    { auto: true },
  ],
  /** Moves the page's time: `clock.runFor(5000)`. */
  clock: async ({ page }, use) => {
    await page.clock.install();
    // The browser's own time-outs don't heed the clock
    await page.addInitScript(() => {
      AbortSignal.timeout = (ms) => {
        const controller = new AbortController();
        setTimeout(() => controller.abort(new DOMException("Time is up", "TimeoutError")), ms);
        return controller.signal;
      };
    });
    await use(page.clock);
  },
});

/** Before the app opens: what lies in the phone's storage. After a reload, what the app has stored since then counts. */
export const store = (page: Page, texts: Record<string, string>) =>
  page.addInitScript((texts) => {
    // The browser's own page for a failure has no storage
    if (origin !== "null") for (const [key, text] of Object.entries(texts)) localStorage[key] ??= text;
  }, texts);

/** Before the app opens: it has shown its guide and the road map on this phone. */
const returnToApp = (page: Page) =>
  store(page, { "WebVersion.{}": '{"version":40}', "LastMapCenter.{}": '{"lat":30,"lng":110}' });

/** Another phone in the same city. Close it in the end. */
export async function openOtherPhone(page: Page, browser: Browser) {
  const city = (await page.context().cookies()).filter(({ name }) => name === "traffic-world");
  const other = await browser.newPage({ storageState: { cookies: city, origins: [] } });
  await other.addInitScript(takeTapsAtOnce);
  await returnToApp(other);
  return other;
}

function takeTapsAtOnce() {
  const sheet = new CSSStyleSheet();
  sheet.replaceSync(".ui-resting::after { content: none }");
  document.adoptedStyleSheets = [sheet];
}

/** The page address of a screen. */
export function addressOf(view: ViewName) {
  const place = places.find(({ area }) => (area.views as readonly string[]).includes(view));
  return `/#${place?.area.name}:${view}`;
}

/** The tile of a service on the home page. */
export const tile = (page: Page, service: string) =>
  page.locator(".home_SelectWidgetList button", { hasText: service });

/** Turns switches of the phone that the app stands on: `setPhone(page, { network: false })`. */
export const setPhone = (page: Page, changes: Partial<Settings>) =>
  page.evaluate((changes) => standIn?.set(changes), changes);

/** The user looks at something else for some minutes, and comes back to the app. */
export const pause = (page: Page, minutesAway: number) =>
  page.evaluate((minutesAway) => {
    standIn?.set({ minutesAway });
    standIn?.leave();
    standIn?.comeBack();
  }, minutesAway);

/** Fills in the login screen and taps its button. */
export async function submitLogin(page: Page, phoneNo: string, password = "123456") {
  await page.getByLabel("手机号码").fill(phoneNo);
  await page.getByLabel("登录密码").fill(password);
  await page.getByRole("button", { name: "登录" }).tap();
}

/** What a tap brings takes none at first, as on any phone. Without `motion` it does, to save time. */
export const restAfterTaps = (page: Page) =>
  page.evaluate(() => {
    document.adoptedStyleSheets = [];
  });

/** Stops the page's time, until `clock.resume()`: however slow the machine, no more passes than `clock.runFor` says. */
export const stopTime = (page: Page, clock: Clock) =>
  // It can only stop at a moment that is still to come, and a slow machine may take longer to say so
  expect(async () => clock.pauseAt(await page.evaluate(() => Date.now() + 1000))).toPass();

/**
 * Two taps at one spot, as fast as a finger that is not sure of the first. A test of what lies between them brings its
 * clock, or a slow machine takes too long for the second one.
 */
export async function tapTwice(page: Page, button: Locator, clock?: Clock) {
  await restAfterTaps(page);
  await button.tap({ trial: true }); // waits until it stands still
  const { x = 0, y = 0, width = 0, height = 0 } = (await button.boundingBox()) ?? {};
  const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
  if (clock) {
    await stopTime(page, clock);
    await tap();
    await clock.runFor(120);
    await tap();
    return clock.resume();
  }
  const first = tap();
  await page.waitForTimeout(120);
  await Promise.all([first, tap()]);
}

const lastBack = new WeakMap<Page, number>();

/** The phone's back key. Within half a second the app takes a second press for the first. */
export async function pressBack(page: Page) {
  const rest = 500 - (Date.now() - (lastBack.get(page) ?? 0));
  if (rest > 0) await page.waitForTimeout(rest);
  await page.keyboard.press("Escape");
  lastBack.set(page, Date.now());
}

type Spot = [x: number, y: number];

/**
 * Moves a finger over the screen from spot to spot, once that takes touches. It rests before it leaves, or what it has moved
 * would run on. The browser may take it away to scroll.
 */
export async function swipe(page: Page, ...spots: [Spot, ...Spot[]]) {
  await expect(page.locator("body")).not.toHaveClass("ui-resting");
  const phone = await page.context().newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", touchPoints: { x: number; y: number }[]) =>
    phone.send("Input.dispatchTouchEvent", { type, touchPoints });
  let [[x, y]] = spots;
  await touch("touchStart", [{ x, y }]);
  for (const [endX, endY] of spots.slice(1)) {
    for (let step = 1; step <= 10; step++)
      await touch("touchMove", [{ x: x + ((endX - x) * step) / 10, y: y + ((endY - y) * step) / 10 }]);
    [x, y] = [endX, endY];
  }
  await page.waitForTimeout(60);
  await touch("touchEnd", []);
}

/**
 * Takes the screen's picture on a small and on a large phone, into the folder pictures, to be looked at. As nobody does
 * after `npm test`, that leaves them out.
 */
export async function takePictures(page: Page, name: string) {
  if (process.env.PICTURES === "none") return;
  const usual = page.viewportSize();
  for (const [width, height] of [
    [360, 640],
    [430, 930],
  ] as const) {
    await page.setViewportSize({ width, height });
    await page.screenshot({ path: `pictures/${name}-${width}.png`, animations: "disabled" });
  }
  if (usual) await page.setViewportSize(usual);
}
