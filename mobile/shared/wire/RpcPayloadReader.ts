import { longestText, protocolVersion, unescapeText } from "./format";
import { IncompatibleServiceException } from "./IncompatibleServiceException";
import type { ObjectKind } from "./Kind";
import { ObjectReader } from "./ObjectReader";
import type { Service } from "./service";
import { WebTransException } from "./WebTransException";

/**
 * What a call may bring, so that nobody holds up all others: entries in a list, tokens in all, and characters in its short
 * texts together, as one that comes once can stand in ten thousand places.
 */
const most = { entries: 10_000, tokens: 200_000, characters: 1_000_000 };

/** Reads one call. */
export class RpcPayloadReader extends ObjectReader {
  private readonly tokens: readonly string[];
  private position: number;
  private characters = 0;

  constructor(service: Service, payload: string) {
    const tokens = payload.split("|", most.tokens + 1);
    check(tokens.length <= most.tokens);
    if (Number(tokens[0]) !== protocolVersion)
      throw new IncompatibleServiceException(`Expected version ${protocolVersion}, got ${tokens[0]}`);
    const end = 3 + Number(tokens[2]);
    super(service, tokens.slice(3, end).map(unescapeText));
    this.tokens = tokens;
    this.position = end;
  }

  override readText(): string | null {
    const text = super.readText();
    if (text !== null) {
      check(text.length <= longestText);
      this.count(text);
    }
    return text;
  }

  /** Within lists and maps a text is an object, which can be named again without being read again. */
  override readObject<T>(kind: ObjectKind<T>) {
    const value = super.readObject(kind);
    if (typeof value === "string") this.count(value);
    return value;
  }

  private count(text: string) {
    this.characters += text.length;
    check(this.characters <= most.characters);
  }

  override readLongText(): string | null {
    return super.readText();
  }

  override repeat(step: () => void) {
    let left = this.readInt();
    check(left <= most.entries);
    while (left-- > 0) step();
  }

  protected nextNumber() {
    const token = this.nextDigits();
    const value = Number(token);
    if (Number.isNaN(value) && token !== "NaN") throw new SyntaxError(`${token} in the place of a number`);
    return value;
  }

  protected nextDigits() {
    const token = this.tokens[this.position++];
    if (!token) throw new SyntaxError("The call ends too early");
    return token;
  }
}

function check(isShort: boolean) {
  if (!isShort) throw new WebTransException(null, "提交的内容过长，请缩短后重试！");
}
