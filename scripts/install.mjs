// Installs the packages when they are missing or the list has changed. Needs nothing but Node.
import { execSync } from "node:child_process";
import { statSync } from "node:fs";

const changed = (file) => statSync(file, { throwIfNoEntry: false })?.mtimeMs ?? 0;

if (changed("package-lock.json") > changed("node_modules/.package-lock.json")) {
  console.log("Installing packages");
  try {
    execSync("npm ci --include=dev --no-audit --no-fund --loglevel=error", { stdio: "inherit" });
  } catch {
    process.exit(1);
  }
}
