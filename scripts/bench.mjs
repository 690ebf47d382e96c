// Measures the app. Each file of scripts/bench is one measurement: a function that gets the app's address and a browser.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { rmSync } from "node:fs";
import { chromium } from "@playwright/test";
import { ensureChromium, launchOptions } from "./chromium.mjs";
import { loadMeasurements } from "./measurements.mjs";

ensureChromium();
const folder = `dist/bench-${process.pid}`;
const measurements = await loadMeasurements(folder);

const server = spawn("node", ["scripts/start.mjs"], {
  env: { ...process.env, PORT: "0", DATA: `${folder}/data` },
  stdio: ["ignore", "pipe", "inherit"],
});
const browser = await chromium.launch(launchOptions());
try {
  let said = "";
  while (!said.includes("http")) said += (await once(server.stdout, "data"))[0];
  const app = said.match(/http:\S+/)[0];
  for (const measure of measurements) await measure(app, browser);
} finally {
  await browser.close();
  server.kill();
  rmSync(folder, { recursive: true });
}
