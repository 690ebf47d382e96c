// Checks everything: types, lint, rules, and the built app in a browser.
import { exec } from "node:child_process";
import { ensureChromium } from "./chromium.mjs";

process.env.NO_COLOR = "1";
process.env.PICTURES = "none";

ensureChromium();
let output = "";
let failures = 0;

/** Runs a step. What it says is shown only when it fails, or `live`. */
const run = (name, command, live = false) =>
  new Promise((done) => {
    const start = Date.now();
    const step = exec(command, { maxBuffer: Number.POSITIVE_INFINITY }, (error, stdout, stderr) => {
      const seconds = ((Date.now() - start) / 1000).toFixed(1);
      console.log(`${error ? "FAILED" : "ok"}  ${name}, ${seconds} s`);
      if (error) {
        failures++;
        console.log(live ? stderr : stdout + stderr);
      }
      output += stdout;
      done();
    });
    if (live) step.stdout.pipe(process.stdout);
  });

await Promise.all([
  run("types", "tsc --noEmit"),
  run("lint", "biome check --error-on-warnings && node scripts/rooms.mjs"),
  // They are done long before the browser tests, which need the machine more. In processes, as Node can crash when a thread ends
  // while a key is made
  run("unit tests", "vitest run --reporter=dot --maxWorkers=3"),
  // A busy machine can be slower than a test expects; what fails three times is a fault
  run("browser tests", "playwright test --retries=2", true),
]);

// Playwright lists by name what has passed at a later try
const [, list = ""] = /^ +\d+ flaky\n((?: {4}.*\n)*)/m.exec(output) ?? [];
const late = list.match(/\S.*(?= ─*$)/gm) ?? [];
const count = (word) =>
  [...output.matchAll(new RegExp(`^ *(?:Tests .*?)?(\\d+) ${word}`, "gm"))].reduce(
    (sum, [, number]) => sum + Number(number),
    0,
  );
console.log(`${count("passed") + late.length} passed, ${count("failed")} failed`);
if (late.length) console.log(`${late.length} of them at a later try: ${late.join(", ")}`);
process.exit(failures ? 1 : 0);
