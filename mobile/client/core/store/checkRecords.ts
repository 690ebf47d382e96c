import { expect, test } from "vitest";
import { decode, encode, type JsonRecordFactory } from "./JsonRecordFactory";

interface Kind extends JsonRecordFactory<object> {
  storageKey: string | ((where: never) => string);
}

/**
 * Tests the texts that lie on people's phones. Each kind of record has a row: its storage key, the text of an empty one, the
 * text of one with all its properties, and what the key was made for. Rows may be added, never changed.
 */
export function checkRecords(rows: [key: string, kind: Kind, empty: string, full: string, where?: unknown][]) {
  test.each(rows)("%s", (key, kind, empty, full, where) => {
    const { storageKey } = kind;
    expect(typeof storageKey === "string" ? storageKey : storageKey(where as never)).toBe(key);
    expect(encode(kind, new kind())).toBe(empty);
    expect(encode(kind, decode(kind, full))).toBe(full);
  });
}
