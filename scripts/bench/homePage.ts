import type { RequestListener } from "node:http";
import type { Browser, Page } from "@playwright/test";
import { people } from "../../server/people";
import { compare, serveBare, slowPhone } from "../slowPhone";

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
  const timeOf = async (address: string) => {
    await page.goto("about:blank");
    await page.goto(address, { waitUntil: "commit" });
    const time = await page.evaluate(untilShown);
    await page.waitForLoadState("networkidle");
    return time;
  };
  // The first visit leaves what the second one shows
  await timeOf(address);
  await timeOf(address);

  const bare = await serveBare(await copyOf(page));
  await compare(
    "Home page of a returning user",
    () => timeOf(address),
    () => timeOf(bare.address),
  );
  bare.close();
  await page.close();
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
  new Promise<number>((done, fail) => {
    const look = () => {
      if (performance.now() > 30_000) fail(new Error("The home page did not come"));
      else if (!document.querySelector(".selectWidget_time") || document.getElementById("welcome")) {
        requestAnimationFrame(look);
      } else {
        requestAnimationFrame(() => done(performance.now()));
      }
    };
    look();
  });
