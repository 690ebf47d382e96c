import { unescapeText } from "./format";

export type Element = number | string | readonly string[];

const number = /NaN|-?(?:Infinity|\d+(?:\.\d*)?(?:e[+-]?\d+)?)/iy;

/** Parses the list that an answer consists of, as data: numbers, quoted texts and a list of quoted texts. */
export function parseElements(source: string): Element[] {
  let position = 0;

  /** The next character that isn't blank. */
  function next(): string {
    while (source.charCodeAt(position) <= 32) position++;
    return source.charAt(position);
  }

  function take(...expected: string[]): string {
    const char = next();
    if (!expected.includes(char)) {
      throw new SyntaxError(`Unexpected "${char}" at ${position} of the answer`);
    }
    position++;
    return char;
  }

  function list<T>(item: () => T): T[] {
    const items: T[] = [];
    take("[");
    if (next() === "]") {
      position++;
      return items;
    }
    do {
      items.push(item());
    } while (take(",", "]") === ",");
    return items;
  }

  function quotedText(): string {
    const quote = take('"', "'");
    const start = position;
    while (source.charAt(position) !== quote) {
      if (position >= source.length) {
        throw new SyntaxError("A text of the answer has no end");
      }
      position += source.charAt(position) === "\\" ? 2 : 1;
    }
    return unescapeText(source.slice(start, position++));
  }

  function element(): Element {
    switch (next()) {
      case "[":
        return list(quotedText);
      case '"':
      case "'":
        return quotedText();
      default: {
        number.lastIndex = position;
        const digits = number.exec(source)?.[0] ?? take("a number");
        position += digits.length;
        return Number(digits);
      }
    }
  }

  const elements = list(element);
  if (next() !== "") {
    throw new SyntaxError("The answer goes on after its end");
  }
  return elements;
}
