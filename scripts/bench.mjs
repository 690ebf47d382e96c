// Measures the app. Each file of scripts/bench is one measurement: a function that gets the app's address and a browser.
import { rmSync } from "node:fs";
import { chromium } from "@playwright/test";
import { ensureChromium, launchOptions } from "./chromium.mjs";
import { loadMeasurements } from "./measurements.mjs";
import { startServer } from "./startServer.mjs";

ensureChromium();
const folder = `dist/bench-${process.pid}`;
const measurements = await loadMeasurements(folder);

const browser = await chromium.launch(launchOptions());
const app = await startServer(`${folder}/data`);
try {
  for (const measure of measurements) await measure(app.address, browser);
} finally {
  await browser.close();
  await app.stop();
  rmSync(folder, { recursive: true });
}
