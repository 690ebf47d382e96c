import type { BrowserContext, Page } from "@playwright/test";
import { expect, stopTime, test } from "../app";
import { serveSample } from "../samplePage";

test.use({ firstStart: true });

serveSample("/store", "core/sampleStore.ts");

const loginKey = "LocalUserInfo.{}";
const patternKey = 'GesturePasswordList.{"gesturePasswordList":[]}';

async function openTab(context: BrowserContext) {
  const tab = await context.newPage();
  await tab.goto("/store");
  return tab;
}

const logIn = (page: Page, phoneno: string | null) => page.evaluate(async (no) => (await store).logIn(no), phoneno);
const whoIsIn = (page: Page) => page.evaluate(async () => (await store).whoIsIn());
const lock = (page: Page, pattern: string) => page.evaluate(async (text) => (await store).lock(text), pattern);
const pattern = (page: Page) => page.evaluate(async () => (await store).pattern());

/** What anybody sees who looks into the browser's storage. */
const stored = (page: Page, key: string) => page.evaluate((name) => localStorage.getItem(name), key);
const isEncrypted = (page: Page, key: string) => expect.poll(() => stored(page, key)).toMatch(/^sealed:[\w+/]{50,}$/);

test("login and pattern are there after a reload, and nobody can read them in the storage", async ({ page }) => {
  await page.goto("/store");
  expect(await logIn(page, "13900000001")).toBe(true);
  await lock(page, "0124678");
  expect(await whoIsIn(page)).toBe("13900000001");
  await isEncrypted(page, loginKey);
  await isEncrypted(page, patternKey);
  await page.reload();
  expect(await whoIsIn(page)).toBe("13900000001");
  expect(await pattern(page)).toBe("0124678");
});

test("what is saved right before a reload is there after it", async ({ page }) => {
  await page.goto("/store");
  await logIn(page, "13900000001");
  await isEncrypted(page, loginKey);
  const before = await stored(page, loginKey);
  await page.evaluate(() => {
    // The browser's database is slow; the reload doesn't wait for it
    indexedDB.open = () => ({}) as IDBOpenDBRequest;
  });
  await logIn(page, "13900000002");
  await expect.poll(() => stored(page, loginKey)).not.toBe(before);
  await page.reload();
  expect(await whoIsIn(page)).toBe("13900000002");
});

test("two tabs that start for the first time can read each other's texts", async ({ context }) => {
  const [one, other] = await Promise.all([openTab(context), openTab(context)]);
  await Promise.all([logIn(one, "13900000001"), lock(other, "0124678")]);
  await isEncrypted(one, loginKey);
  await isEncrypted(one, patternKey);
  await expect.poll(() => pattern(one)).toBe("0124678");
  await expect.poll(() => whoIsIn(other)).toBe("13900000001");
  await one.reload();
  expect([await whoIsIn(one), await pattern(one)]).toEqual(["13900000001", "0124678"]);
});

test("what one tab changes or removes is changed in the other", async ({ context }) => {
  const [one, other] = [await openTab(context), await openTab(context)];
  await logIn(one, "13900000001");
  await expect.poll(() => whoIsIn(other)).toBe("13900000001");
  await logIn(other, "13900000002");
  await expect.poll(() => whoIsIn(one)).toBe("13900000002");
  await one.evaluate(() => localStorage.clear());
  expect(await whoIsIn(one)).toBeUndefined();
  await expect.poll(() => whoIsIn(other)).toBeUndefined();
});

test("a login that is written while another tab or a reload starts is known there from the first", async ({
  context,
}) => {
  const one = await openTab(context);
  await lock(one, "0124678");
  await isEncrypted(one, patternKey);
  const other = await context.newPage();
  await other.addInitScript(() => {
    // It gets its key when the test says so, and has patience until then
    const { subtle } = crypto;
    const fresh = subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
    subtle.generateKey = () => new Promise((resolve) => addEventListener("go", () => resolve(fresh))) as never;
    globalThis.setTimeout = (() => 0) as never;
  });
  await other.goto("/store");
  await logIn(one, "13900000001");
  await isEncrypted(other, loginKey);
  await other.evaluate(() => dispatchEvent(new Event("go")));
  expect(await whoIsIn(other)).toBe("13900000001");
});

test("when the key is cleared away under open tabs, the next login counts in all of them", async ({ context }) => {
  const [one, other] = [await openTab(context), await openTab(context)];
  await logIn(one, "13900000001");
  await isEncrypted(one, loginKey);
  await one.evaluate(
    () => new Promise((resolve) => indexedDB.deleteDatabase("keys").addEventListener("success", resolve)),
  );
  await logIn(other, "13900000002");
  await expect.poll(() => whoIsIn(one)).toBe("13900000002");
  await other.reload();
  expect(await whoIsIn(other)).toBe("13900000002");
});

test("a login that an earlier version left in the clear is read and encrypted", async ({ page }) => {
  await page.goto("/store");
  await page.evaluate((key) => localStorage.setItem(key, '{"phoneno":"13900000001"}'), loginKey);
  await page.reload();
  expect(await whoIsIn(page)).toBe("13900000001");
  await isEncrypted(page, loginKey);
});

test("a damaged text is removed", async ({ page }) => {
  await page.goto("/store");
  await logIn(page, "13900000001");
  await isEncrypted(page, loginKey);
  await page.evaluate(
    (key) => localStorage.setItem(key, `${localStorage.getItem(key)?.slice(0, -8)}AAAAAAAA`),
    loginKey,
  );
  await page.reload();
  expect(await whoIsIn(page)).toBeUndefined();
  expect(await stored(page, loginKey)).toBeNull();
});

test("where the browser can't encrypt, a login lasts for the run and the storage stays as it is", async ({ page }) => {
  await page.goto("http://city.test/store");
  await page.evaluate((key) => localStorage.setItem(key, "sealed:abc"), loginKey);
  await page.reload();
  expect(await whoIsIn(page)).toBeUndefined();
  expect(await logIn(page, "13900000001")).toBe(false);
  expect(await whoIsIn(page)).toBe("13900000001");
  await page.reload();
  expect(await whoIsIn(page)).toBeUndefined();
  expect(await stored(page, loginKey)).toBe("sealed:abc");
});

test("a full storage says so at the first login, and takes the next one when there is room", async ({ page }) => {
  await page.goto("/store");
  await page.evaluate(() => {
    for (let length = 2 ** 22, count = 0; length >= 1; length /= 2) {
      try {
        for (;;) localStorage[`filler${count++}`] = "x".repeat(length);
      } catch {
        // Then a smaller piece
      }
    }
  });
  expect(await logIn(page, "13900000001")).toBe(false);
  expect(await whoIsIn(page)).toBe("13900000001");
  await page.evaluate(() => localStorage.clear());
  expect(await logIn(page, "13900000002")).toBe(true);
  await isEncrypted(page, loginKey);
  expect(await page.evaluate(() => Object.keys(localStorage))).toEqual([loginKey]);
});

test("a database that never answers holds up the start for ten seconds, and nothing takes the place of what it shuts", async ({
  page,
  clock,
}) => {
  await page.goto("/store");
  await logIn(page, "13900000001");
  await isEncrypted(page, loginKey);
  const before = await stored(page, loginKey);
  await page.addInitScript(() => {
    indexedDB.open = () => ({}) as IDBOpenDBRequest;
  });
  await page.reload();
  await stopTime(page, clock);
  const found = whoIsIn(page);
  await clock.runFor(10_000);
  expect(await found).toBeUndefined();
  expect(await logIn(page, "13900000002")).toBe(false);
  expect(await whoIsIn(page)).toBe("13900000002");
  expect(await stored(page, loginKey)).toBe(before);
});

test("the app runs without storage and database", async ({ page }) => {
  await page.addInitScript(() => {
    for (const name of ["localStorage", "indexedDB"]) {
      Object.defineProperty(window, name, {
        get() {
          throw new DOMException("", "SecurityError");
        },
      });
    }
  });
  await page.goto("/");
  await page.getByRole("img", { name: "车辆违章" }).tap();
  await page.getByRole("button", { name: "跳过" }).tap();
  await expect(page.getByRole("button", { name: "登录" })).toBeVisible();
});
