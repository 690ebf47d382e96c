import { createServer, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";
import { gzipSync } from "node:zlib";
import type { Browser } from "@playwright/test";
import { build, type Rolldown } from "vite";
import { pictures } from "../mobile/client/resources/drawPictures";

/** A page on a phone with a quarter of this machine's speed and a slow line, with nothing in its cache. */
export async function slowPhone(browser: Browser) {
  const page = await browser.newPage({ viewport: { width: 390, height: 780 }, isMobile: true, hasTouch: true });
  const phone = await page.context().newCDPSession(page);
  await phone.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  await phone.send("Network.enable");
  await phone.send("Network.emulateNetworkConditions", {
    offline: false,
    latency: 150,
    downloadThroughput: 1_600_000 / 8,
    uploadThroughput: 1_600_000 / 8,
  });
  return page;
}

/** Serves a page that a measurement brings itself, such as the bare one that the app is measured against. */
export async function serveBare(listener: RequestListener) {
  const server = createServer(listener);
  await new Promise<void>((listening) => server.listen(0, "127.0.0.1", listening));
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`, close: () => server.close() };
}

/** Serves a page that runs this script and nothing else. */
export async function serveScript(input: string) {
  const { output } = (await build({
    configFile: false,
    logLevel: "warn",
    plugins: [pictures()],
    // It has at once what the app loads bit by bit
    build: { write: false, rolldownOptions: { input, checks: { ineffectiveDynamicImport: false } } },
  })) as Rolldown.RolldownOutput;
  const packed = (text: string | Uint8Array) => gzipSync(text);
  const files = new Map(
    output.map((file) => [`/${file.fileName}`, packed(file.type === "chunk" ? file.code : file.source)]),
  );
  const sheet = output.find(({ fileName }) => fileName.endsWith(".css"))?.fileName;
  const script = output.find((file) => file.type === "chunk" && file.isEntry)?.fileName;
  const page = packed(`<!doctype html>
    <link rel="stylesheet" href="/${sheet}">
    <body><script type="module" src="/${script}"></script>`);
  const types: Record<string, string> = { css: "text/css", js: "text/javascript", svg: "image/svg+xml" };
  return serveBare(({ url = "" }, response) => {
    const type = types[url.replace(/.*\./, "")] ?? "text/html";
    response.writeHead(200, { "Content-Type": type, "Content-Encoding": "gzip" }).end(files.get(url) ?? page);
  });
}

/** Takes both times by turns, after one turn to warm up, and prints their medians. */
export async function compare(name: string, timeOfApp: () => Promise<number>, timeOfBare: () => Promise<number>) {
  const timesOfApp: number[] = [];
  const timesOfBare: number[] = [];
  for (let run = 0; run < 12; run++) {
    timesOfBare.push(await timeOfBare());
    timesOfApp.push(await timeOfApp());
  }
  const app = median(timesOfApp.slice(1));
  const bare = median(timesOfBare.slice(1));
  const ratio = (app / bare).toFixed(2);
  console.log(`${name} on a slow phone: ${app.toFixed()} ms, ${ratio} times a bare page's ${bare.toFixed()} ms`);
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] as number;
