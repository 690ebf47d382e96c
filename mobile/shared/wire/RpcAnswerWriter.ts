import { protocolVersion } from "./format";
import { ObjectWriter } from "./ObjectWriter";

/** Writes one answer. */
export class RpcAnswerWriter extends ObjectWriter {
  protected override readonly quote = '"';

  /** An answer is read from its end, so the first token stands last. */
  toText() {
    return `[${this.tokens.toReversed().concat(JSON.stringify(this.texts), 0, protocolVersion).join(",")}]`;
  }
}
