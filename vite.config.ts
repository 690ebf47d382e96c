import { relative } from "node:path";
import { defineConfig } from "vitest/config";
import { pictures } from "./mobile/client/resources/drawPictures.ts";
import { importsThatRecover } from "./scripts/importsThatRecover.ts";
import { appForDesk, ownServer, scriptTexts } from "./scripts/ownServer.ts";
import { sharedCode } from "./scripts/sharedCode.ts";
import { startPage } from "./scripts/startPage.ts";
import { port } from "./server/port.ts";

const pages = [
  "html/ShareDynRoadLine.html",
  "html/ShareVideo.html",
  "html/TerminalMap.html",
  "html/TraffWfdzMap.html",
  "html/ip.html",
  "server/device/index.html",
  "server/device/pieces/index.html",
];

const dataFolder = relative("", process.env.DATA ?? ".data").replaceAll("\\", "/");

export default defineConfig({
  appType: "mpa",
  plugins: [startPage(), pictures(), importsThatRecover(), ownServer(), appForDesk(), scriptTexts()],
  server: {
    host: "127.0.0.1",
    port,
    strictPort: true,
    // Vite's own list, and the accounts and sessions of the sample city, wherever it lies
    fs: { deny: [".env", ".env.*", "*.{crt,pem}", "**/.git/**", "city.db*", "**/.data/**", `**/${dataFolder}/**`] },
  },
  // Not those that `npm start` has built beside it
  optimizeDeps: { entries: ["index.html", ...pages] },
  build: {
    target: ["chrome108", "safari16", "firefox114"],
    // How long a slow machine takes is no warning
    rolldownOptions: { checks: { bundlerTimings: false } },
  },
  // Each address begins where its page or file lies, so that the app runs in any folder of a host
  experimental: {
    renderBuiltUrl: (file, { hostType }) => (hostType === "html" ? file : { relative: true }),
  },
  // `vite build` builds all three
  builder: {},
  environments: {
    client: {
      build: {
        outDir: "dist/client",
        // A screen loads the tables of the services that it calls, not of all that stand behind MyRPC
        rolldownOptions: {
          output: { codeSplitting: sharedCode },
          treeshake: {
            moduleSideEffects: [{ test: /mobile\/(shared|client\/core\/(rpc|MyRPC))/, sideEffects: false }],
          },
        },
      },
    },
    // Apart from the app: what both need would otherwise split the app's first script
    pages: {
      consumer: "client",
      build: {
        outDir: "dist/pages",
        copyPublicDir: false,
        rolldownOptions: {
          input: pages,
          // The pieces load much at once that the app loads bit by bit
          checks: { ineffectiveDynamicImport: false },
        },
      },
    },
    server: {
      consumer: "server",
      build: { outDir: "dist/server", copyPublicDir: false, rolldownOptions: { input: "server/main.ts" } },
    },
  },
  test: {
    include: ["{mobile,sdk,platform,server,html,scripts}/**/*.test.ts"],
    // The server tells the console of each text message
    silent: "passed-only",
    // They end what hangs. How fast a busy machine is, is no fault
    testTimeout: 600_000,
    hookTimeout: 600_000,
  },
});
