import { longestText, protocolVersion, unescapeText } from "./format";
import { IncompatibleServiceException } from "./IncompatibleServiceException";
import { ObjectReader } from "./ObjectReader";
import type { Service } from "./service";
import { WebTransException } from "./WebTransException";

/** What a call may bring, so that nobody holds up all others: entries in a list, tokens in all. */
const most = { entries: 10_000, tokens: 200_000 };

/** Reads one call. */
export class RpcPayloadReader extends ObjectReader {
  private readonly tokens: readonly string[];
  private position: number;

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
    check(!text || text.length <= longestText);
    return text;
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
