import type { Kind, ObjectKind } from "../../mobile/shared/wire/Kind";
import { ObjectReader } from "../../mobile/shared/wire/ObjectReader";
import type { Service } from "../../mobile/shared/wire/service";

/** Makes values for remote calls out of JSON: records of objects, dates of texts, and what is left out stays blank. */
export class JsonReader extends ObjectReader {
  /** Gives what is read next. */
  private next: () => unknown = () => null;
  private value: unknown;

  constructor(service: Service) {
    super(service, []);
  }

  readJson<T>(kind: Kind<T>, json: unknown): T {
    this.next = () => json;
    return kind.read(this);
  }

  protected nextNumber(): number {
    return Number(this.next() ?? 0);
  }

  protected nextDigits(): string {
    throw new Error("Long numbers are read whole");
  }

  override readLong(): bigint {
    const value = String(this.next() ?? 0);
    return BigInt(/^-?\d+$/.test(value) ? value : Date.parse(value));
  }

  override readText(): string | null {
    const value = this.next() ?? null;
    return value === null ? null : String(value);
  }

  override readObject<T>(kind: ObjectKind<T>): T | null {
    const value = this.next() ?? null;
    if (value === null) return null;
    const isMade = !Array.isArray(value) && value.constructor !== Object;
    const made = isMade ? kind.accept(value) : undefined;
    if (made !== undefined) return made;

    const { next } = this;
    this.value = value;
    this.next = () => value;
    const types = new Map();
    kind.addTo(types);
    const result = kind.readContent(this, [...types.keys()][0], 0);
    this.next = next;
    if (result === undefined) throw new Error(`${JSON.stringify(value)} is no ${kind.declared}`);
    return result;
  }

  /** A new record wants its fields next, in their order. */
  override keep<T>(_id: number, record: T): T {
    const { fields } = (record as object).constructor as { fields?: object };
    const values = { ...record, ...(this.value as object) } as Record<string, unknown>;
    if (fields) this.next = inOrder(Object.keys(fields).map((name) => values[name]));
    return record;
  }

  /** Goes through a list, or through the names and values of a map. */
  override repeat(step: () => void): void {
    const items = Array.isArray(this.value) ? this.value.map((item) => [item]) : Object.entries(this.value ?? {});
    for (const item of items) {
      this.next = inOrder(item);
      step();
    }
  }
}

function inOrder(values: unknown[]) {
  const rest = values.values();
  return () => rest.next().value;
}
