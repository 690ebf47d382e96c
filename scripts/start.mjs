// Builds the app and serves it.
import { mkdirSync, mkdtempSync, rmSync } from "node:fs";
import { resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { createBuilder } from "vite";

// A folder of its own, so that several can run side by side
mkdirSync("dist", { recursive: true });
const folder = resolve(mkdtempSync("dist/run-"));
process.on("exit", () => rmSync(folder, { recursive: true }));
for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.on(signal, () => process.exit());

console.log("Building the app");
const into = (name) => ({ build: { outDir: `${folder}/${name}` } });
const builder = await createBuilder({
  logLevel: "warn",
  environments: { client: into("client"), pages: into("pages"), server: into("server") },
});
await builder.buildApp();
await import(pathToFileURL(`${folder}/server/main.js`).href);
