// What the server keeps lies in a JSON text. Records, dates and the like are marked in it, so that they come back as what
// they were, also where one stands in two places; what a record has gained since then is blank.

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
  const seen = new Map<unknown, number>();
  return JSON.stringify(value, function (this: Record<string, unknown>, key, json) {
    // A date is a text by now
    const value = this[key];
    if (value instanceof Date) return { $date: json };
    if (typeof value === "bigint") return { $long: String(value) };
    if (value === null || typeof value !== "object" || Array.isArray(value)) return value;
    if (value instanceof Map) return { $map: [...value] };
    if (value instanceof Int8Array) return { $bytes: [...value] };
    const $same = seen.get(value);
    if ($same !== undefined) return { $same };
    seen.set(value, seen.size);
    const $record = nameOf(value.constructor);
    return $record ? { $record, ...(value as object) } : value;
  });
}

export function fromText(text: string): unknown {
  // Numbered as they were written: each before what is in it
  const seen: unknown[] = [];
  return read(JSON.parse(text));

  function read(value: unknown): unknown {
    if (value === null || typeof value !== "object") return value;
    if (Array.isArray(value)) return value.map(read);
    const { $record, ...fields } = value as Record<string, unknown>;
    if ("$date" in fields) return new Date(fields.$date as string);
    if ("$long" in fields) return BigInt(fields.$long as string);
    if ("$map" in fields) return new Map(read(fields.$map) as [unknown, unknown][]);
    if ("$bytes" in fields) return Int8Array.from(fields.$bytes as number[]);
    if ("$same" in fields) return seen[fields.$same as number];
    const Type = recordTypes.get($record as string);
    const result: Record<string, unknown> = Type && $record ? (new Type() as never) : {};
    seen.push(result);
    for (const name in fields) result[name] = read(fields[name]);
    return result;
  }
}
