import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll } from "vitest";

const folders: string[] = [];

/** Makes a folder for the city of a test, which goes after the last one of the file. */
export function makeCityFolder() {
  const folder = mkdtempSync(join(tmpdir(), "city-"));
  folders.push(folder);
  return folder;
}

afterAll(() => {
  // Windows removes no open file
  if (process.platform === "win32") return;
  for (const folder of folders) rmSync(folder, { recursive: true });
});
