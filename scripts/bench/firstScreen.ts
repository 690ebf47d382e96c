import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import type { Browser } from "@playwright/test";
import { median, slowPhone } from "../slowPhone";

/** How long the first screen takes on a slow phone, beside a page that shows nothing but the same drawing. */
export default async function firstScreen(app: string, browser: Browser) {
  const bare = createServer((_, response) => {
    response.setHeader("Content-Type", "text/html");
    response.end(`<!doctype html><img src="${app}images/2.0/scene.svg">`);
  }).listen(0, "127.0.0.1");
  await new Promise((listening) => bare.once("listening", listening));
  const pages = { bare: `http://127.0.0.1:${(bare.address() as AddressInfo).port}/`, app: `${app}?phone=none` };

  const times = { bare: [] as number[], app: [] as number[] };
  let size = 0;
  for (let run = 0; run < 11; run++)
    for (const name of ["bare", "app"] as const) {
      const page = await slowPhone(browser);
      await page.goto(pages[name], { waitUntil: "commit" });
      const shown = await page.evaluate(untilShown);
      times[name].push(shown.time);
      size = shown.size;
      await page.close();
    }
  bare.close();

  const [own, least] = [median(times.app), median(times.bare)];
  console.log(
    `First screen on a slow phone: ${own.toFixed()} ms, ${(own / least).toFixed(2)} times a bare page's ${least.toFixed()} ms`,
  );
  console.log(`Loaded for it: ${(size / 1000).toFixed(1)} kB`);
}

/** Runs in the page. Answers when the welcome picture is gone and the drawing there, and the bytes loaded by then. */
const untilShown = () =>
  new Promise<{ time: number; size: number }>((done) => {
    const look = () => {
      const drawn = [...document.images].some(({ src, complete }) => src.endsWith("scene.svg") && complete);
      if (!drawn || document.getElementById("welcome")) return requestAnimationFrame(look);
      requestAnimationFrame(() => {
        const time = performance.now();
        const loads = [...performance.getEntriesByType("navigation"), ...performance.getEntriesByType("resource")];
        const size = (loads as PerformanceResourceTiming[]).reduce((sum, load) => sum + load.encodedBodySize, 0);
        done({ time, size });
      });
    };
    look();
  });
