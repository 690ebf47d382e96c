import { createServer, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";
import type { Browser, Page } from "@playwright/test";
import { people } from "../../server/samples/people";
import { median, slowPhone } from "../slowPhone";

/**
 * How long the home page takes on a slow phone that has seen it before, beside a page that asks its server for nothing
 * and then shows the same.
 */
export default async function homePage(app: string, browser: Browser) {
  const page = await slowPhone(browser);
  const address = `${app}?phone=none`;
  await page.request.post(`${app}device/login`, { data: { phoneNo: people[0]?.phoneNo } });
  await page.goto(address);
  await page.evaluate(() => {
    localStorage.setItem("WebVersion.{}", '{"version":40}');
    localStorage.setItem("LocalUserInfo.{}", '{"phoneno":"","pwkey":"logged in"}');
  });
  // The first visit leaves what the second one shows
  await page.goto(address, { waitUntil: "networkidle" });
  await page.goto(address, { waitUntil: "networkidle" });

  const bare = createServer(await copyOf(page)).listen(0, "127.0.0.1");
  await new Promise((listening) => bare.once("listening", listening));
  const addresses = { bare: `http://127.0.0.1:${(bare.address() as AddressInfo).port}/`, app: address };
  const times = { bare: [] as number[], app: [] as number[] };
  for (let run = 0; run < 12; run++)
    for (const name of ["bare", "app"] as const) {
      await page.goto("about:blank");
      await page.goto(addresses[name], { waitUntil: "commit" });
      const time = await page.evaluate(untilShown);
      if (run) times[name].push(time);
      await page.waitForLoadState("networkidle");
    }
  await page.close();
  bare.close();

  const [own, least] = [median(times.app), median(times.bare)];
  console.log(
    `Home page of a returning user on a slow phone: ${own.toFixed()} ms, ${(own / least).toFixed(2)} times a bare page's ${least.toFixed()} ms`,
  );
}

/** Serves what stands on the page, drawn by one line of script after an empty call. */
async function copyOf(page: Page): Promise<RequestListener> {
  const { content, styles } = await page.evaluate(() => ({
    content: document.querySelector("main")?.outerHTML,
    styles: Array.from(document.styleSheets, ({ cssRules }) => Array.from(cssRules, ({ cssText }) => cssText)),
  }));
  const files: Record<string, [type: string, text: string]> = {
    "/": ["text/html", '<!doctype html><link rel="stylesheet" href="style.css"><body><script src="show.js"></script>'],
    "/style.css": ["text/css", styles.flat().join("\n")],
    "/show.js": [
      "text/javascript",
      `fetch("call").then(() => { document.body.innerHTML = ${JSON.stringify(content)}; });`,
    ],
  };
  return ({ url = "" }, response) => {
    const [type, text] = files[url] ?? ["text/plain", ""];
    const cache = url === "/" || url === "/call" ? "no-cache" : "max-age=31536000, immutable";
    response.writeHead(200, { "Content-Type": `${type}; charset=utf-8`, "Cache-Control": cache }).end(text);
  };
}

/** Runs in the page. Answers when its tiles are on the display. */
const untilShown = () =>
  new Promise<number>((done) => {
    const look = () => {
      if (!document.querySelector(".selectWidget_time") || document.getElementById("welcome")) {
        requestAnimationFrame(look);
      } else {
        requestAnimationFrame(() => done(performance.now()));
      }
    };
    look();
  });
