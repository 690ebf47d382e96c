// Files of the app get lost on their way to the phone, or come half. The first start succeeds all the same.
import type { Page } from "@playwright/test";
import { expect, test } from "../app";
import { untilQuiet } from "../openSample";

test.use({ firstStart: true });

/** The way of somebody who has just got the app. */
async function start(page: Page) {
  await page.goto("/");
  await page.getByRole("img", { name: "车辆违章" }).tap();
  await page.getByRole("button", { name: "跳过" }).tap();
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
}

test("each file may get lost once, and nobody has to do anything", async ({ page }) => {
  const files = new Set<string>();
  page.on("request", (request) => files.add(request.url()));
  await start(page);
  let lost = "";
  await page.route("**/assets/**", (route) => {
    if (route.request().url() !== lost) return route.continue();
    lost = "";
    return route.abort();
  });
  for (const file of [...files].filter((address) => address.includes("/assets/"))) {
    await page.evaluate(() => localStorage.clear());
    lost = file;
    await start(page);
  }
});

test("a line that goes right after the first picture changes nothing there", async ({ page, clock }) => {
  await page.goto("/");
  const guide = page.getByRole("img", { name: "车辆违章" });
  await expect(guide).toBeVisible();
  await page.route("**/assets/**", (route) => route.abort());
  await clock.runFor(10_000);
  await untilQuiet(page);
  await expect(guide).toBeVisible();
});

test("the page starts anew once there is a line again, also after one that was only silent", async ({
  page,
  clock,
}) => {
  let line: "silent" | "cut" | "good" = "silent";
  await page.route("**/assets/**", (route) => {
    if (line === "cut") return route.abort();
    if (line === "good") return route.continue();
  });
  await page.goto("/", { waitUntil: "commit" });
  await expect(page.locator("#welcome")).toBeVisible();
  line = "cut";
  await clock.runFor(50_000);
  line = "good";
  await clock.runFor(5000);
  await expect(page.getByRole("img", { name: "车辆违章" })).toBeVisible();
});

/** A file comes half, as if it were whole. */
const halve = (page: Page, name: string, times: number) =>
  page.route(
    `**/assets/${name}`,
    async (route) => {
      const response = await route.fetch();
      const text = await response.text();
      await route.fulfill({ response, body: text.slice(0, text.length / 2) });
    },
    { times },
  );

test("a script that came half is fetched anew", async ({ page, errors }) => {
  // Here the browser doesn't keep what it has fetched, and gets it twice
  await halve(page, "index-*.js", 2);
  await halve(page, "SetupPreLoginView-*.js", 2);
  await page.goto("/");
  await page.getByRole("img", { name: "车辆违章" }).tap();
  await page.getByRole("button", { name: "跳过" }).tap();
  await page.getByRole("button", { name: "重试" }).tap();
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
  errors.length = 0; // half a script is an error, or happens to be a script
});

test("a style sheet that came half is fetched anew before its screen stands there", async ({ page }) => {
  await halve(page, "SetupVersionView-*.css", 1);
  await page.goto("/");
  await expect(page.getByRole("img", { name: "行车记录" })).toHaveCSS("background-image", /^url/);
});
