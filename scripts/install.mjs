// Installs the packages when they are missing or the list has changed. Needs nothing but Node.
import { execFileSync, execSync } from "node:child_process";
import { copyFileSync, readFileSync } from "node:fs";

const [major, minor] = process.versions.node.split(".").map(Number);
if (!(major > 22 || (major === 22 && minor >= 12) || (major === 20 && minor >= 19))) {
  // npm would leave out packages without a word
  console.error(`This needs Node 20.19, or 22.12 and newer. Here is ${process.version}.`);
  process.exit(1);
}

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

/** On a bad line npm can leave out what a package needs on this machine, and call that a success. */
async function isWhole() {
  try {
    for (const name of ["vite", "lightningcss", "libsql"]) await import(name);
    for (const tool of ["@biomejs/biome/bin/biome", "typescript/bin/tsc"])
      execFileSync(process.execPath, [`node_modules/${tool}`, "--version"], { stdio: "ignore" });
    return true;
  } catch {
    return false;
  }
}

if (read(list) !== read(installed)) {
  console.log("Installing packages");
  // After Ctrl-C npm still clears up, which would take the packages from who starts again meanwhile
  process.on("SIGINT", () => {});
  try {
    execSync("npm ci --include=dev --include=optional --no-audit --no-fund --loglevel=error", { stdio: "inherit" });
  } catch {
    process.exit(1);
  }
  if (!(await isWhole())) {
    console.error("Not all packages have come. Try again.");
    process.exit(1);
  }
  copyFileSync(list, installed);
}
