import { addressOf, expect, submitLogin, test } from "../app";
import { logIn, nextCall } from "../server";

test("the oldest browsers show articles and the map with its streets", async ({ page }) => {
  await page.addInitScript(() => {
    const lists = Array.prototype as Partial<unknown[]>;
    for (const name of ["toReversed", "toSorted", "with"] as const) delete lists[name];
    delete (URL as Partial<typeof URL>).canParse;
    delete (globalThis as Partial<typeof globalThis>).OffscreenCanvas;
  });
  await logIn(page);
  await page.goto(addressOf("SetupNewsCardView"));
  await page.getByText("滨江东路早高峰车道调整").tap();
  await expect(page.locator(".ui-article")).toHaveText(/.{60}/s);

  await page.goto(addressOf("SetupTerminalMapView"));
  const streets = () => {
    const colours = [...document.querySelectorAll("canvas")].map((canvas) => {
      const copy = Object.assign(document.createElement("canvas"), { width: canvas.width, height: canvas.height });
      const context = copy.getContext("2d") as CanvasRenderingContext2D;
      context.drawImage(canvas, 0, 0);
      return new Set(new Uint32Array(context.getImageData(0, 0, copy.width, copy.height).data.buffer)).size;
    });
    return Math.max(...colours);
  };
  await expect.poll(() => page.evaluate(streets)).toBeGreaterThan(20);
});

test("a call that stays without an answer fails, whatever the browser calls that", async ({ page, clock }) => {
  await page.addInitScript(() => {
    const { fetch } = globalThis;
    globalThis.fetch = (address, options) =>
      fetch(address, options).catch((failure) => {
        throw options?.signal?.aborted ? new DOMException("Aborted", "AbortError") : failure;
      });
  });
  await page.goto(addressOf("SetupLoginView"));
  await nextCall(page, { method: "login", silence: true });
  const sent = page.waitForRequest("**/remote/user");
  await submitLogin(page, "13800010086");
  await sent;
  await clock.runFor(36_000);
  await expect(page.getByRole("alertdialog")).toContainText("你的网络好像有点问题,请重试!");
});

test("a film is kept where a browser can't write files", async ({ page }) => {
  await page.addInitScript(() => {
    delete (FileSystemFileHandle.prototype as Partial<FileSystemFileHandle>).createWritable;
  });
  await logIn(page);
  await page.goto(addressOf("SetupBaspMainView"));
  const film = page.getByRole("group", { name: "08:05:12" });
  await film.getByRole("button", { name: "下载" }).tap();
  await expect(film.getByRole("img", { name: "已保存" })).toBeVisible();
  await page.route("**/files/*", (route) => route.abort());
  await film.getByRole("button", { name: "播放" }).tap();
  await expect
    .poll(() => page.locator("video").evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(0.3);
});

test("a film that moves doesn't seem to wait where the browser doesn't say that it plays", async ({ page }) => {
  await page.addInitScript(() => {
    addEventListener("playing", (event) => event.isTrusted && event.stopImmediatePropagation(), true);
  });
  await logIn(page);
  await page.goto(addressOf("SetupBaspMainView"));
  await page.getByRole("group", { name: "08:05:12" }).getByRole("button", { name: "播放" }).tap();
  const pause = page.getByRole("group", { name: "行车录像" }).getByRole("button", { name: "暂停" });
  await expect(pause).toBeVisible();
  await page.getByRole("slider", { name: "时间" }).fill("5");
  await expect
    .poll(() => page.locator("video").evaluate((film: HTMLVideoElement) => film.currentTime))
    .toBeGreaterThan(5.5);
  await expect(pause).toBeVisible();
});
