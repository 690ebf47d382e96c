import { readdirSync } from "node:fs";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { build, loadConfigFromFile } from "vite";

/** Builds the files of scripts/bench as the app is built, and loads their functions. */
export async function loadMeasurements(folder) {
  const files = readdirSync("scripts/bench");
  const app = await loadConfigFromFile({ command: "build", mode: "production" });
  await build({
    configFile: false,
    logLevel: "warn",
    plugins: app.config.plugins,
    build: { ssr: true, outDir: folder, rolldownOptions: { input: files.map((file) => `scripts/bench/${file}`) } },
  });
  const load = (file) => import(pathToFileURL(resolve(folder, file.replace(".ts", ".js"))).href);
  return (await Promise.all(files.map(load))).map((module) => module.default);
}
