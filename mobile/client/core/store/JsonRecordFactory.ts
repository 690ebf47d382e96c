// How the phone's records stand as JSON texts. A record is one table of properties, in the order in which they are
// written. Texts of earlier versions lie on people's phones: never rename, move or retype a property.

/** How one kind of value stands in the text. */
interface JsonKind<T> {
  /** The value for the text; undefined leaves the property out. */
  write(value: T): unknown;
  /** The value that was parsed. What is missing or of another type reads as what a new record holds. */
  read(json: unknown): T;
}

type Properties = Readonly<Record<string, JsonKind<unknown>>>;

type ValuesOf<P> = { -readonly [Name in keyof P]: P[Name] extends JsonKind<infer T> ? T : never };

/** Makes the records of one kind, and knows their properties. */
export interface JsonRecordFactory<T> {
  new (): T;
  readonly properties: Properties;
}

const nullable = <T>(example: T): JsonKind<T | null> => ({
  write: (value) => value ?? undefined,
  read: (json) => (typeof json === typeof example ? (json as T) : null),
});

export const text = /* @__PURE__ */ nullable<string>("");
export const number = /* @__PURE__ */ nullable<number>(0);
export const flag = /* @__PURE__ */ nullable<boolean>(false);

/** Never null, and left out of the text when it is blank. */
const plain = <T>(blank: T): JsonKind<T> => ({
  write: (value) => (value === blank ? undefined : value),
  read: (json) => (typeof json === typeof blank ? (json as T) : blank),
});

export const plainNumber = /* @__PURE__ */ plain<number>(0);
export const plainFlag = /* @__PURE__ */ plain<boolean>(false);

const isWhole = (json: unknown) => /^-?\d+$/.test(String(json));

export const date: JsonKind<Date | null> = {
  write: (value) => value?.getTime().toString(),
  read: (json) => (isWhole(json) ? new Date(Number(json)) : null),
};

/** A number that is written as a text. */
export const long: JsonKind<number | null> = {
  write: (value) => value?.toString(),
  read: (json) => (isWhole(json) ? Number(json) : null),
};

/** A 64-bit number. */
export const longId: JsonKind<bigint | null> = {
  write: (value) => value?.toString(),
  read: (json) => (isWhole(json) ? BigInt(String(json)) : null),
};

/** A list of the record itself: always in the text, never null. */
/* @__NO_SIDE_EFFECTS__ */
export const listOf = <T>(item: JsonKind<T | null>): JsonKind<T[]> => ({
  write: (values: T[] | null) => (values ?? []).map(item.write),
  read: (json) => (Array.isArray(json) ? json.map((value) => item.read(value) as T) : []),
});

/** A list within the item of a list: left out when it is null. */
/* @__NO_SIDE_EFFECTS__ */
export const innerListOf = <T>(item: JsonKind<T | null>): JsonKind<T[] | null> => ({
  write: (values) => values?.map(item.write),
  read: (json) => (Array.isArray(json) ? listOf(item).read(json) : null),
});

/** A list of records. */
/* @__NO_SIDE_EFFECTS__ */
export const recordsOf = <T>(factory: JsonRecordFactory<T>): JsonKind<T[]> => ({
  write: (records: T[] | null) => (records ?? []).map((record) => toJson(factory, record)),
  read: (json) => (Array.isArray(json) ? json.filter(isObject).map((value) => fromJson(factory, value)) : []),
});

type Json = Record<string, unknown>;

const isObject = (json: unknown): json is Json => typeof json === "object" && json !== null && !Array.isArray(json);

function toJson<T>({ properties }: JsonRecordFactory<T>, record: Partial<T>) {
  const json: Json = {};
  for (const name in properties) json[name] = properties[name]?.write((record as Json)[name]);
  return json;
}

function fromJson<T>(factory: JsonRecordFactory<T>, json: Json): T {
  const record = new factory() as Json;
  for (const name in factory.properties) record[name] = factory.properties[name]?.read(json[name]);
  return record as T;
}

/** The text of a record, or of those of its values that are given. */
export const encode = <T>(factory: JsonRecordFactory<T>, record: Partial<T>) => JSON.stringify(toJson(factory, record));

/** A new record from its text. Fails when the text is damaged; the failure doesn't quote it, for it may be private. */
export function decode<T>(factory: JsonRecordFactory<T>, text: string): T {
  let json: unknown;
  try {
    json = JSON.parse(text);
  } catch {
    // The parser's own words quote the text
  }
  if (!isObject(json)) throw new SyntaxError("Error parsing JSON: no record");
  return fromJson(factory, json);
}

/**
 * The base class of a record that only the phone knows:
 *
 *     // The map as it was left.
 *     export class LastMapCenter extends jsonRecord({
 *       lat: number, // null when missing; also text, flag, date, longId
 *       lng: number, // plainNumber and plainFlag are never null
 *       lastModified: date, // set by the store when it is null
 *       places: listOf(text), // also recordsOf(PlaceInfo), and innerListOf(text) in a record that stands in a list
 *     }) {
 *       static readonly storageKey = "LastMapCenter.{}";
 *     }
 */
/* @__NO_SIDE_EFFECTS__ */
export function jsonRecord<P extends Properties>(properties: P) {
  class JsonRecord {
    static readonly properties = properties;

    static of(values: object) {
      return Object.assign(new this(), values);
    }

    constructor() {
      for (const [name, kind] of Object.entries(properties)) (this as Json)[name] = kind.read(undefined);
    }
  }
  return JsonRecord as unknown as JsonRecordFactory<ValuesOf<P>> & {
    /** A new record with these values. */
    of<R>(this: new () => R, values: Partial<R>): R;
  };
}

/** The text form of a record that also travels to the server, and its place in the store if it has one. */
/* @__NO_SIDE_EFFECTS__ */
export function jsonForm<T, Place extends object>(
  type: new () => T,
  properties: { [Name in keyof T]?: JsonKind<T[Name]> },
  place?: Place,
) {
  // Bound to nothing it still makes records of that very class, and can bear what the class must not
  return Object.assign(type.bind(null), { properties }, place) as JsonRecordFactory<T> & Place;
}
