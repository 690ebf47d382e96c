import { protocolVersion } from "./format";
import { ObjectWriter } from "./ObjectWriter";

/** Writes one call. */
export class RpcPayloadWriter extends ObjectWriter {
  toText() {
    const texts = this.texts.map(escapeText).join("|");
    return `${protocolVersion}|0|${this.texts.length}|${texts}|${this.tokens.join("|")}|`;
  }
}

function escapeText(text: string) {
  return text.replace(/[\0\\|\u0080-\uffff]/g, (char) => {
    switch (char) {
      case "\0":
        return "\\0";
      case "\\":
        return "\\\\";
      case "|":
        return "\\!";
      default:
        return `\\u${char.charCodeAt(0).toString(16).padStart(4, "0")}`;
    }
  });
}
