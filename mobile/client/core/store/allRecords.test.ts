import { basename } from "node:path/posix";
import { expect, test } from "vitest";

const sources: Record<string, string> = import.meta.glob(["../../*/*.ts", "../local/*.ts"], {
  eager: true,
  import: "default",
  query: "?raw",
});
const tables = Object.keys(sources)
  .filter((file) => file.endsWith("/records.test.ts"))
  .map((file) => sources[file]);
const kept = Object.keys(sources).filter((file) =>
  /(static readonly storageKey|\{.* storageKey: )/.test(sources[file] ?? ""),
);

test.each(kept.map((file) => basename(file, ".ts")))(
  "what %s keeps on people's phones has a row in its area's records.test.ts",
  (name) => expect(tables.some((table) => table?.includes(`/${name}"`))).toBe(true),
);
