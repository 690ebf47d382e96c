// Installs the packages when they are missing or the list has changed. Needs nothing but Node.
import { execSync } from "node:child_process";
import { copyFileSync, readFileSync } from "node:fs";

const list = "package-lock.json";
/** The list by which they were installed last. */
const installed = "node_modules/installed.json";

const read = (file) => {
  try {
    return readFileSync(file, "utf8");
  } catch {
    return undefined;
  }
};

if (read(list) !== read(installed)) {
  console.log("Installing packages");
  try {
    execSync("npm ci --include=dev --no-audit --no-fund --loglevel=error", { stdio: "inherit" });
  } catch {
    process.exit(1);
  }
  copyFileSync(list, installed);
}
