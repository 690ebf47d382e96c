// What the server keeps lies in a JSON text. Records, dates and the like are marked in it, so that they come back as what
// they were; what a record has gained since then is blank.

type RecordType = new () => object;

const models = import.meta.glob<Record<string, unknown>>(["../mobile/shared/model/**/*.ts", "!**/*.test.ts"], {
  eager: true,
});

/** The type's name, without the number that changes with its fields. */
const nameOf = (type: unknown) => (type as { signature?: string } | undefined)?.signature?.replace(/\/.*/, "");

const recordTypes = new Map(
  Object.values(models)
    .flatMap((module) => Object.values(module))
    .map((type) => [nameOf(type), type as RecordType]),
);

export function toText(value: unknown) {
  return JSON.stringify(value, function (this: Record<string, unknown>, key, json) {
    // A date is a text by now
    const value = this[key];
    if (value instanceof Date) return { $date: json };
    if (typeof value === "bigint") return { $long: String(value) };
    if (value instanceof Map) return { $map: [...value] };
    if (value instanceof Int8Array) return { $bytes: [...value] };
    const $record = nameOf(value?.constructor);
    return $record ? { $record, ...(value as object) } : value;
  });
}

export function fromText(text: string): unknown {
  return JSON.parse(text, (_, value) => {
    if (value === null || typeof value !== "object") return value;
    if ("$date" in value) return new Date(value.$date);
    if ("$long" in value) return BigInt(value.$long);
    if ("$map" in value) return new Map(value.$map);
    if ("$bytes" in value) return Int8Array.from(value.$bytes);
    const { $record, ...fields } = value;
    const Type = recordTypes.get($record);
    return Type && $record ? Object.assign(new Type(), fields) : value;
  });
}
