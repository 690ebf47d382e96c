import { type Kind, ObjectKind, type ObjectTypes } from "./Kind";
import type { ObjectReader } from "./ObjectReader";
import type { ObjectWriter } from "./ObjectWriter";
import { types } from "./standardTypes";

// Plain kinds are never null and stand outside lists and maps.

export const plainInteger: Kind<number> = {
  declared: "I",
  blank: 0,
  write: (writer, value) => writer.writeInt(value),
  read: (reader) => reader.readInt(),
  addTo() {},
};

export const plainLong: Kind<number> = {
  declared: "J",
  blank: 0,
  write: (writer, value) => writer.writeLong(BigInt(value)),
  read: (reader) => Number(reader.readLong()),
  addTo() {},
};

export const plainDouble: Kind<number> = {
  declared: "D",
  blank: 0,
  write: (writer, value) => writer.writeDouble(value),
  read: (reader) => reader.readDouble(),
  addTo() {},
};

export const plainFlag: Kind<boolean> = {
  declared: "Z",
  blank: false,
  write: (writer, value) => writer.writeBoolean(value),
  read: (reader) => reader.readBoolean(),
  addTo() {},
};

/** How the values of a kind travel as objects. */
interface Form<T> {
  accept(value: unknown): T | undefined;
  write(writer: ObjectWriter, value: T): void;
  read(reader: ObjectReader): T;
  identity?(value: T): unknown;
  arrays?: readonly string[];
}

class ValueKind<T> extends ObjectKind<T> {
  readonly declared: string;
  private readonly form: Form<T>;

  constructor(declared: string, form: Form<T>) {
    super();
    this.declared = declared;
    this.form = form;
  }

  override arrays(): readonly string[] {
    return this.form.arrays ?? [];
  }

  accept(value: unknown): T | undefined {
    return this.form.accept(value);
  }

  override identity(value: T): unknown {
    return this.form.identity?.(value);
  }

  writeContent(writer: ObjectWriter, value: T) {
    this.form.write(writer, value);
  }

  readContent(reader: ObjectReader, signature: string): T | undefined {
    return signature === this.declared ? this.form.read(reader) : undefined;
  }
}

/** The other end keeps one object for each small whole number, and for true and false. */
function isShared(value: number | bigint) {
  return value >= -128 && value <= 127;
}

class TextKind extends ValueKind<string> {
  constructor() {
    super(types.text, {
      accept: (value) => (typeof value === "string" ? value : undefined),
      write: (writer, value) => writer.writeText(value),
      read: (reader) => reader.readText() ?? "",
      identity: (value) => value,
      arrays: [types.textArray],
    });
  }

  // Only within lists and maps a text is an object
  override write(writer: ObjectWriter, value: string | null) {
    writer.writeText(value);
  }

  override read(reader: ObjectReader): string | null {
    return reader.readText();
  }
}

export const text: ObjectKind<string> = /* @__PURE__ */ new TextKind();

class LongTextKind extends TextKind {
  override read(reader: ObjectReader): string | null {
    return reader.readLongText();
  }
}

/** A photo, a packed drive or the like. Any other text must be short, or the server doesn't take the call. */
export const longText: ObjectKind<string> = /* @__PURE__ */ new LongTextKind();

export const integer: ObjectKind<number> = /* @__PURE__ */ new ValueKind<number>(types.integer, {
  accept: (value) => (typeof value === "number" ? value : undefined),
  write: (writer, value) => writer.writeInt(value),
  read: (reader) => reader.readInt(),
  identity: (value) => (isShared(value) ? value : undefined),
  arrays: [types.integerArray],
});

export const flag: ObjectKind<boolean> = /* @__PURE__ */ new ValueKind<boolean>(types.boolean, {
  accept: (value) => (typeof value === "boolean" ? value : undefined),
  write: (writer, value) => writer.writeBoolean(value),
  read: (reader) => reader.readBoolean(),
  identity: (value) => value,
});

export const double: ObjectKind<number> = /* @__PURE__ */ new ValueKind<number>(types.double, {
  accept: (value) => (typeof value === "number" ? value : undefined),
  write: (writer, value) => writer.writeDouble(value),
  read: (reader) => reader.readDouble(),
});

/** A 64-bit number that counts something. */
export const long: ObjectKind<number> = /* @__PURE__ */ new ValueKind<number>(types.long, {
  accept: (value) => (typeof value === "number" || typeof value === "bigint" ? Number(value) : undefined),
  write: (writer, value) => writer.writeLong(BigInt(value)),
  read: (reader) => Number(reader.readLong()),
  identity: (value) => (isShared(value) ? BigInt(value) : undefined),
});

/** A 64-bit number that names something: every digit counts. */
export const longId: ObjectKind<bigint> = /* @__PURE__ */ new ValueKind<bigint>(types.long, {
  accept: (value) => (typeof value === "number" || typeof value === "bigint" ? BigInt(value) : undefined),
  write: (writer, value) => writer.writeLong(value),
  read: (reader) => reader.readLong(),
  identity: (value) => (isShared(value) ? value : undefined),
});

/** A whole number that travels as its digits. */
export const decimal: ObjectKind<number> = /* @__PURE__ */ new ValueKind<number>(types.decimal, {
  accept: (value) => (typeof value === "number" ? value : undefined),
  write: (writer, value) => writer.writeText(BigInt(value).toString()),
  read: (reader) => Number(reader.readText()),
});

export const bytes: ObjectKind<Int8Array> = /* @__PURE__ */ new ValueKind<Int8Array>(types.byteArray, {
  accept: (value) => (value instanceof Int8Array ? value : undefined),
  write(writer, value) {
    writer.writeInt(value.length);
    for (const byte of value) writer.writeInt(byte);
  },
  read(reader) {
    const value: number[] = [];
    reader.repeat(() => value.push(reader.readInt()));
    return Int8Array.from(value);
  },
  identity: (value) => value,
});

class DateKind extends ObjectKind<Date> {
  readonly declared = types.date;

  override addTo(known: ObjectTypes) {
    for (const type of [types.date, types.dayDate, types.timeOfDay, types.timestamp, types.dateRecord])
      known.set(type, this);
  }

  accept(value: unknown): Date | undefined {
    return value instanceof Date ? value : undefined;
  }

  writeContent(writer: ObjectWriter, value: Date) {
    writer.writeLong(BigInt(value.getTime()));
  }

  readContent(reader: ObjectReader, signature: string): Date | undefined {
    switch (signature) {
      case types.date:
      case types.dayDate:
      case types.timeOfDay:
        return readTime(reader);
      case types.timestamp: {
        const time = readTime(reader);
        reader.readInt(); // nanoseconds: finer than a date can hold
        return time;
      }
      case types.dateRecord:
        reader.readBoolean();
        for (let part = 0; part < 11; part++) reader.readInt();
        return readTime(reader);
      default:
        return undefined;
    }
  }
}

function readTime(reader: ObjectReader): Date {
  return new Date(Number(reader.readLong()));
}

export const date: ObjectKind<Date> = /* @__PURE__ */ new DateKind();

/** One of the server's named constants; travels as its place among them. */
/* @__NO_SIDE_EFFECTS__ */
export function constant<const Name extends string>(signature: string, names: readonly Name[]): ObjectKind<Name> {
  return new ValueKind<Name>(signature, {
    accept: (value) => names.find((name) => name === value),
    write: (writer, value) => writer.writeInt(names.indexOf(value)),
    read: (reader) => names[reader.readInt()] as Name,
    // Never the same object as a text
    identity: (value) => Symbol.for(`${signature} ${value}`),
  });
}
