import { readdirSync, rmSync } from "node:fs";
import { afterAll, expect, test } from "vitest";
import { loadMeasurements } from "./measurements.mjs";
import { serveScript } from "./slowPhone";

const folder = "dist/bench-test";
afterAll(() => rmSync(folder, { recursive: true }));

test("every measurement can be built and loaded, and so can the pages that they measure against", async () => {
  const measurements = await loadMeasurements(folder);
  expect(measurements.map((measure) => typeof measure)).toEqual(readdirSync("scripts/bench").map(() => "function"));
  for (const script of ["scripts/bareCityPage.ts", "scripts/dragMapPage.ts"]) {
    const { address, close } = await serveScript(script);
    expect(await (await fetch(address)).text()).toContain("<script");
    close();
  }
});
