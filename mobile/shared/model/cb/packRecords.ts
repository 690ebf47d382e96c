import { date, type RecordClass } from "../../wire";

/**
 * Writes records as "key:value,key:value#key:value,…" with the given fields. Dates are milliseconds, what is missing
 * is "null".
 */
export function packRecords<T extends object>(
  records: readonly (T | null)[],
  keys: readonly (keyof T & string)[],
): string {
  return records
    .filter((record) => record !== null)
    .map((record) => keys.map((key) => `${key}:${packValue(record[key])}`).join(","))
    .join("#");
}

function packValue(value: unknown): string {
  return String(value instanceof Date ? value.getTime() : value);
}

/** Reads what `packRecords` writes; other keys are passed over. */
export function unpackRecords<T extends object>(
  packed: string,
  type: RecordClass<T>,
  keys: readonly (keyof T & string)[],
): T[] {
  const texts = packed.replace(/#+$/, "");
  if (!texts) return [];
  return texts.split("#").map((text) => {
    const record = new type();
    for (const field of text.split(",")) {
      const [, name, value] = /^(.*?):(.*)$/.exec(field) ?? [];
      const key = keys.find((key) => key === name);
      if (key && value !== undefined) record[key] = unpackValue(value, type.fields[key] === date) as T[typeof key];
    }
    return record;
  });
}

function unpackValue(text: string, isDate: boolean): number | Date | null {
  if (text === "null") return null;
  const value = Number(text);
  if (!text.trim() || (Number.isNaN(value) && text !== "NaN")) throw new RangeError(`Not a number: ${text}`);
  return isDate ? new Date(value) : value;
}
