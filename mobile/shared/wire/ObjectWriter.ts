import { longDigits } from "./format";
import type { ObjectKind } from "./Kind";
import { SerializationException } from "./SerializationException";

/** Turns values into tokens; what text these make, a call or an answer, the subclasses say. */
export class ObjectWriter {
  /** Stands around the digits of a 64-bit number. */
  protected readonly quote: string = "";
  protected readonly tokens: (number | string)[] = [];
  protected readonly texts: string[] = [];
  private readonly textIndexes = new Map<string, number>();
  private readonly objectIds = new Map<unknown, number>();
  private objectCount = 0;

  writeInt(value: number) {
    if ((value | 0) !== value) throw new SerializationException(`${value} is no 32-bit whole number`);
    this.tokens.push(value);
  }

  writeBoolean(value: boolean) {
    this.tokens.push(value ? 1 : 0);
  }

  writeDouble(value: number) {
    this.tokens.push(value);
  }

  writeLong(value: bigint) {
    let rest = BigInt.asUintN(64, value);
    let text = "";
    do {
      text = longDigits.charAt(Number(rest & 63n)) + text;
      rest >>= 6n;
    } while (rest > 0n);
    this.tokens.push(this.quote + text + this.quote);
  }

  /** Each text is written once and then named by its number; 0 is no text. */
  writeText(value: string | null) {
    if (value === null) {
      this.tokens.push(0);
      return;
    }
    let index = this.textIndexes.get(value);
    if (index === undefined) {
      index = this.texts.push(value);
      this.textIndexes.set(value, index);
    }
    this.tokens.push(index);
  }

  /** An object that was written before is named by its number, as a negative one. */
  writeObject<T>(kind: ObjectKind<T>, value: T | null) {
    if (value === null) {
      this.tokens.push(0);
      return;
    }
    if (kind.accept(value) === undefined) throw new SerializationException(`${String(value)} is no ${kind.declared}`);
    const identity = kind.identity(value);
    const id = identity === undefined ? undefined : this.objectIds.get(identity);
    if (id !== undefined) {
      this.tokens.push(-id - 1);
      return;
    }
    if (identity !== undefined) this.objectIds.set(identity, this.objectCount);
    this.objectCount++;
    this.writeText(kind.signatureOf(value));
    kind.writeContent(this, value);
  }
}
