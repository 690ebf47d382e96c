import { register } from "node:module";
import { defineConfig } from "@playwright/test";
import { launchOptions } from "./scripts/chromium.mjs";

// `APP=http://127.0.0.1:8080 npx playwright test FILE` takes the server that already runs there. Otherwise the one that is
// started below prints its address, which the tests then find in APP.
const { APP } = process.env;

register("./scripts/jsonModules.mjs", import.meta.url);

export default defineConfig({
  testDir: "tests",
  fullyParallel: true,
  workers: "100%",
  // They end what hangs. How fast a page comes on a busy machine is no fault
  timeout: 120_000,
  expect: { timeout: 30_000 },
  forbidOnly: !!process.env.CI,
  reporter: "dot",
  use: {
    actionTimeout: 30_000,
    ...(APP && { baseURL: APP }),
    viewport: { width: 390, height: 780 },
    isMobile: true,
    hasTouch: true,
    locale: "zh-CN",
    timezoneId: "Asia/Shanghai",
    screenshot: "only-on-failure",
    launchOptions: launchOptions(),
  },
  ...(!APP && {
    webServer: {
      command: "node scripts/start.mjs",
      env: { PORT: "0", DATA: "test-results/data" },
      wait: { stdout: /(?<app>http:\S+)/ },
      gracefulShutdown: { signal: "SIGTERM", timeout: 2000 },
    },
  }),
});
