import type { Browser } from "@playwright/test";
import { median, serveScript, slowPhone } from "../slowPhone";

const SECONDS = 5;

interface Drag {
  /** Milliseconds of the main thread for each frame. */
  work: number;
  longest: number;
}

const pages = {
  "500 marks and 300 lines": "?full",
  "all roads of the rush hour and a drive of two hours, drawn anew meanwhile": "?roads",
};

/** How much the main thread has to do while a finger drags the map, bare and with much on it. */
export default async function dragMap(_app: string, browser: Browser) {
  const server = await serveScript("scripts/dragMapPage.ts");
  const bare: Drag[] = [];
  const full = Object.entries(pages).map(([name, page]) => ({ name, page, drags: [] as Drag[] }));
  for (let run = 0; run < 3; run++) {
    bare.push(await drag(browser, server.address));
    for (const { page, drags } of full) drags.push(await drag(browser, `${server.address}${page}`));
  }
  server.close();
  const workOf = (drags: Drag[]) => median(drags.map(({ work }) => work));
  const least = workOf(bare);
  for (const { name, drags } of full) {
    const own = workOf(drags);
    const longest = median(drags.map(({ longest }) => longest));
    console.log(
      `Map with ${name}, dragged on a slow phone: ${own.toFixed(1)} ms a frame, ` +
        `${(own / least).toFixed(2)} times the bare city's ${least.toFixed(1)} ms; longest frame ${longest.toFixed()} ms`,
    );
  }
}

async function drag(browser: Browser, address: string): Promise<Drag> {
  const page = await slowPhone(browser);
  await page.goto(address);
  await page.waitForFunction(() => document.title === "ready");
  const phone = await page.context().newCDPSession(page);
  await phone.send("Performance.enable");
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", seconds: number) =>
    phone.send("Input.dispatchTouchEvent", {
      type,
      touchPoints:
        type === "touchEnd" ? [] : [{ x: 195 + 150 * Math.sin(seconds * 2.2), y: 390 + 300 * Math.sin(seconds * 1.5) }],
    });
  const workSoFar = async () =>
    Number((await phone.send("Performance.getMetrics")).metrics.find(({ name }) => name === "TaskDuration")?.value);

  const frames = page.evaluate(countFrames, SECONDS);
  const before = await workSoFar();
  const start = Date.now();
  await touch("touchStart", 0);
  while (Date.now() - start < SECONDS * 1000) {
    await touch("touchMove", (Date.now() - start) / 1000);
    await page.waitForTimeout(8);
  }
  const work = (await workSoFar()) - before;
  const gaps = await frames;
  await page.close();
  return { work: (work * 1000) / gaps.length, longest: Math.max(...gaps) };
}

/** Runs in the page: the time between its frames. */
const countFrames = (seconds: number) =>
  new Promise<number[]>((done) => {
    const gaps: number[] = [];
    const start = performance.now();
    let last = start;
    const next = () => {
      const now = performance.now();
      gaps.push(now - last);
      last = now;
      if (now - start < seconds * 1000) requestAnimationFrame(next);
      else done(gaps);
    };
    requestAnimationFrame(next);
  });
