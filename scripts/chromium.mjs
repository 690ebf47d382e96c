// The Chromium for tests and measurements: the one that CHROMIUM names, or one that is installed. Best is the one without
// windows, which takes a third less time for each page.
import { execSync } from "node:child_process";
import { existsSync, readFileSync, writeFileSync } from "node:fs";
import { delimiter, join, resolve } from "node:path";
import { brotliDecompressSync } from "node:zlib";

const onPath = (name) =>
  (process.env.PATH ?? "")
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find(existsSync);

const names = [
  "chromium-headless-shell",
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
  "microsoft-edge",
];

/** Windows and macOS don't put them on the PATH. */
const elsewhere = [
  ...["Google Chrome", "Chromium", "Microsoft Edge"].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`),
  ...["ProgramFiles", "ProgramFiles(x86)", "LocalAppData"].flatMap((folder) =>
    ["Google/Chrome/Application/chrome.exe", "Microsoft/Edge/Application/msedge.exe"].map((file) =>
      join(process.env[folder] ?? "", file),
    ),
  ),
];

/** npm has older versions, such as 113. They run on Linux, with the libraries of the one that is installed there. */
function fetchVersion(version) {
  const folder = resolve("node_modules/.chromium", version);
  const program = join(folder, "chromium");
  if (!existsSync(program)) {
    console.log(`Installing Chromium ${version}`);
    execSync(`npm install --prefix ${folder} --no-audit --no-fund --loglevel=error @sparticuz/chromium@${version}`);
    const unpack = (name) =>
      brotliDecompressSync(readFileSync(join(folder, `node_modules/@sparticuz/chromium/bin/${name}.br`)));
    execSync(`tar -x -C ${folder}`, { input: unpack("swiftshader.tar") });
    writeFileSync(program, unpack("chromium"), { mode: 0o755 });
  }
  return program;
}

const findChromium = () => {
  const { CHROMIUM } = process.env;
  if (CHROMIUM) return /^\d[\d.]*$/.test(CHROMIUM) ? fetchVersion(CHROMIUM) : CHROMIUM;
  return [...names.map(onPath), ...elsewhere.filter(existsSync)].find(Boolean);
};

/**
 * What Chromium leaves out. It opens two hidden pages for its address bar with each window, which takes as long as opening
 * the app. Only the last list counts, so the others are those that Playwright names.
 */
const leftOut = [
  "WebUIOmniboxPopup",
  "WebUIOmniboxAimPopup",
  "AvoidUnnecessaryBeforeUnloadCheckSync",
  "DestroyProfileOnBrowserClose",
  "HttpsUpgrades",
  "HttpsFirstBalancedModeAutoEnable",
  "LensOverlay",
  "MediaRouter",
  "PaintHolding",
  "SuppressFullscreenFromUnfocusedView",
  "ThirdPartyStoragePartitioning",
  "AvoidCorsURLLoaderRestartOnRedirect",
  "TcpPortRandomizationWin",
  "OptimizationHints",
  "NetworkTimeServiceQuerying",
  "AimEnabled",
  "PreconnectToSearch",
];

/** How Playwright starts it. */
export const launchOptions = () => ({
  executablePath: findChromium() ?? "",
  args: [`--disable-features=${leftOut}`],
});

/** Installs Debian's Chromium with a Chinese font where there is none, or says what to do. */
export function ensureChromium() {
  if (findChromium()) return;
  if (process.getuid?.() === 0 && onPath("apt-get")) {
    console.log("Installing Chromium");
    const install = "apt-get install -y --no-install-recommends fonts-noto-cjk";
    try {
      execSync(`apt-get update && { ${install} chromium-headless-shell || ${install} chromium; }`, {
        env: { ...process.env, DEBIAN_FRONTEND: "noninteractive" },
        stdio: ["ignore", "ignore", "inherit"],
      });
      return;
    } catch {
      // apt-get has said why
    }
  }
  console.error(
    "This needs Chromium, Chrome or Edge. Install one (on Debian: sudo apt install chromium fonts-noto-cjk), or name yours:\n" +
      "CHROMIUM=/path/to/chrome npm test",
  );
  process.exit(1);
}
