import { readFileSync } from "node:fs";
import { brotliCompressSync } from "node:zlib";
import type { Browser } from "@playwright/test";
import { compare, serveBare, slowPhone } from "../slowPhone";

/** How long the first screen takes at the first start, beside a page that shows nothing but the same drawing. */
export default async function firstScreen(app: string, browser: Browser) {
  const drawing = brotliCompressSync(readFileSync("mobile/client/resources/guide01.svg"));
  const bare = await serveBare(({ url }, response) => {
    if (url === "/")
      response.setHeader("Content-Type", "text/html").end('<!doctype html><img class="guide01" src="file">');
    else response.writeHead(200, { "Content-Type": "image/svg+xml", "Content-Encoding": "br" }).end(drawing);
  });
  const open = async (address: string) => {
    const page = await slowPhone(browser);
    await page.goto(address, { waitUntil: "commit" });
    const shown = await (await page.waitForFunction(whenShown)).jsonValue();
    await page.close();
    return shown;
  };
  let size = 0;
  const timeOfApp = async () => {
    const shown = await open(`${app}?phone=none`);
    size = shown.size;
    return shown.time;
  };
  await compare("First screen", timeOfApp, async () => (await open(bare.address)).time);
  bare.close();
  console.log(`Loaded for it: ${(size / 1000).toFixed(1)} kB`);
}

/** Runs in the page at each frame until the drawing is there: the time, and the bytes loaded by then. */
function whenShown() {
  const drawing = document.querySelector(".guide01");
  if (!drawing || (drawing instanceof HTMLImageElement && !drawing.complete)) return undefined as never;
  const loads = [...performance.getEntriesByType("navigation"), ...performance.getEntriesByType("resource")];
  // A script is fetched first, and then imported from the cache
  const sizes = new Map((loads as PerformanceResourceTiming[]).map((load) => [load.name, load.encodedBodySize]));
  return { time: performance.now(), size: [...sizes.values()].reduce((sum, size) => sum + size, 0) };
}
