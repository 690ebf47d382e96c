import { longDigits } from "./format";
import type { ObjectKind, ObjectTypes } from "./Kind";
import { SerializationException } from "./SerializationException";
import type { Service } from "./service";

/** Reads values out of tokens; where these come from, a call or an answer, the subclasses say. */
export abstract class ObjectReader {
  private readonly service: Service;
  private readonly texts: readonly string[];
  private readonly objects: unknown[] = [];
  private known: ObjectTypes | undefined;

  constructor(service: Service, texts: readonly string[]) {
    this.service = service;
    this.texts = texts;
  }

  /** Every object type that the service knows. */
  get types(): ObjectTypes {
    this.known ??= this.service.types;
    return this.known;
  }

  protected abstract nextNumber(): number;
  protected abstract nextDigits(): string;

  readInt() {
    return this.nextNumber();
  }

  readBoolean() {
    return this.nextNumber() !== 0;
  }

  readDouble() {
    return this.nextNumber();
  }

  readLong(): bigint {
    const digits = this.nextDigits();
    // Every further digit would cost more time than the one before
    if (digits.length > 11) throw new SyntaxError(`${digits.length} digits in the place of a 64-bit number`);
    let value = 0n;
    for (const digit of digits) value = (value << 6n) + BigInt(longDigits.indexOf(digit));
    return BigInt.asIntN(64, value);
  }

  readText(): string | null {
    return this.texts[this.nextNumber() - 1] ?? null;
  }

  /** A photo or the like. */
  readLongText(): string | null {
    return this.readText();
  }

  readObject<T>(kind: ObjectKind<T>): T | null {
    const token = this.nextNumber();
    if (token < 0) return this.readBefore(kind, -token - 1);
    const signature = this.texts[token - 1];
    if (signature === undefined) return null;
    // Objects within this one count after it
    const id = this.objects.push(undefined) - 1;
    const value = kind.readContent(this, signature, id);
    if (value === undefined) {
      throw this.types.has(signature)
        ? new Error(`${signature} in the place of ${kind.declared}`)
        : new SerializationException(signature);
    }
    return this.keep(id, value);
  }

  /** Lets what is read from here on refer to the object. */
  keep<T>(id: number, value: T): T {
    this.objects[id] = value;
    return value;
  }

  /** Reads a count and takes the step so many times. */
  repeat(step: () => void) {
    for (let left = this.readInt(); left > 0; left--) step();
  }

  /** The object that was read as the `id`th. */
  private readBefore<T>(kind: ObjectKind<T>, id: number): T {
    const value = this.objects[id];
    const accepted = value === undefined ? undefined : kind.accept(value);
    if (accepted === undefined) throw new Error(`Object ${id} in the place of ${kind.declared}`);
    return accepted;
  }
}
