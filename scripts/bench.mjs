// Measures the app. Each file of scripts/bench is one measurement: a function that gets the app's address and a browser.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { readdirSync, rmSync } from "node:fs";
import { pathToFileURL } from "node:url";
import { chromium } from "@playwright/test";
import { build } from "vite";
import { ensureChromium, launchOptions } from "./chromium.mjs";

ensureChromium();
const measurements = readdirSync("scripts/bench");
const folder = `dist/bench-${process.pid}`;
await build({
  configFile: false,
  logLevel: "warn",
  build: { ssr: true, outDir: folder, rolldownOptions: { input: measurements.map((file) => `scripts/bench/${file}`) } },
});

const server = spawn("node", ["scripts/start.mjs"], {
  env: { ...process.env, PORT: "0", DATA: `${folder}/data` },
  stdio: ["ignore", "pipe", "inherit"],
});
const browser = await chromium.launch(launchOptions());
try {
  let said = "";
  while (!said.includes("http")) said += (await once(server.stdout, "data"))[0];
  const app = said.match(/http:\S+/)[0];
  for (const file of measurements) {
    const { default: measure } = await import(pathToFileURL(`${folder}/${file.replace(".ts", ".js")}`).href);
    await measure(app, browser);
  }
} finally {
  await browser.close();
  server.kill();
  rmSync(folder, { recursive: true });
}
