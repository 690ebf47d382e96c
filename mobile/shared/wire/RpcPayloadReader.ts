import { protocolVersion, unescapeText } from "./format";
import { IncompatibleServiceException } from "./IncompatibleServiceException";
import { ObjectReader } from "./ObjectReader";
import type { Service } from "./service";

/** Reads one call. */
export class RpcPayloadReader extends ObjectReader {
  private readonly tokens: readonly string[];
  private position: number;

  constructor(service: Service, payload: string) {
    const tokens = payload.split("|");
    if (Number(tokens[0]) !== protocolVersion) {
      throw new IncompatibleServiceException(`Expected version ${protocolVersion}, got ${tokens[0]}`);
    }
    const end = 3 + Number(tokens[2]);
    super(service, tokens.slice(3, end).map(unescapeText));
    this.tokens = tokens;
    this.position = end;
  }

  protected nextNumber(): number {
    const token = this.nextDigits();
    const value = Number(token);
    if (Number.isNaN(value) && token !== "NaN") {
      throw new SyntaxError(`${token} in the place of a number`);
    }
    return value;
  }

  protected nextDigits(): string {
    const token = this.tokens[this.position++];
    if (!token) {
      throw new SyntaxError("The call ends too early");
    }
    return token;
  }
}
