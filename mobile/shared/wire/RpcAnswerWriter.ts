import { protocolVersion } from "./format";
import { ObjectWriter } from "./ObjectWriter";

/** Writes one answer. */
export class RpcAnswerWriter extends ObjectWriter {
  /** An answer is read from its end, so the first token stands last. */
  toText(): string {
    const values = this.tokens.reverse().map((token) => (typeof token === "string" ? `"${token}"` : token));
    return `[${[...values, JSON.stringify(this.texts), 0, protocolVersion].join(",")}]`;
  }
}
