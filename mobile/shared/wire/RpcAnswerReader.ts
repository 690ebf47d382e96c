import { protocolVersion } from "./format";
import { IncompatibleServiceException } from "./IncompatibleServiceException";
import { ObjectReader } from "./ObjectReader";
import { type Element, parseElements } from "./parseElements";
import type { Service } from "./service";

const outOfDate = "This application is out of date, please click the refresh button on your browser.";

/** Reads one answer, from its end. */
export class RpcAnswerReader extends ObjectReader {
  private readonly elements: readonly Element[];
  private position: number;

  constructor(service: Service, answer: string) {
    const elements = parseElements(answer);
    const [texts, flags, version] = elements.slice(-3);
    if (version === undefined) throw new SyntaxError("The answer is too short");
    if (version !== protocolVersion) {
      throw new IncompatibleServiceException(
        `${outOfDate} ( Expecting version ${protocolVersion} from server, got ${version}. )`,
      );
    }
    if (typeof flags !== "number" || flags & ~3)
      throw new IncompatibleServiceException(`${outOfDate} ( Got an unknown flag from server: ${flags} )`);
    if (!Array.isArray(texts)) throw new SyntaxError("The answer has no texts");
    super(service, texts);
    this.elements = elements;
    this.position = elements.length - 3;
  }

  protected nextNumber() {
    const element = this.elements[--this.position];
    if (typeof element !== "number") throw new SyntaxError(`${element} in the place of a number`);
    return element;
  }

  protected nextDigits() {
    const element = this.elements[--this.position];
    if (typeof element !== "string") throw new SyntaxError(`${element} in the place of a 64-bit number`);
    return element;
  }
}
