import { unescapeText } from "./format";

export type Element = number | string | readonly string[];

const number = /NaN|-?(?:Infinity|\d+(?:\.\d*)?(?:e[+-]?\d+)?)/iy;

/** Parses the list that an answer consists of, as data: numbers, quoted texts and a list of quoted texts. */
export function parseElements(source: string): Element[] {
  let position = 0;

  function fail(): never {
    throw new SyntaxError(`Unexpected "${source.charAt(position)}" at ${position} of the answer`);
  }

  /** The next character that isn't blank. */
  function next() {
    while (source.charCodeAt(position) <= 32) position++;
    return source.charAt(position);
  }

  function list<T>(item: () => T): T[] {
    const items: T[] = [];
    if (next() !== "[") fail();
    position++;
    if (next() === "]") {
      position++;
      return items;
    }
    for (;;) {
      items.push(item());
      const after = next();
      if (after !== "," && after !== "]") fail();
      position++;
      if (after === "]") return items;
    }
  }

  function quotedText() {
    const quote = next();
    if (quote !== '"' && quote !== "'") fail();
    const start = ++position;
    while (source.charAt(position) !== quote) {
      if (position >= source.length) fail();
      position += source.charAt(position) === "\\" ? 2 : 1;
    }
    return unescapeText(source.slice(start, position++));
  }

  function element(): Element {
    const first = next();
    if (first === "[") return list(quotedText);
    if (first === '"' || first === "'") return quotedText();

    // Nearly all elements are short whole numbers
    const start = position;
    let value = 0;
    for (let digit = digitAt(start); digit >= 0 && digit <= 9; digit = digitAt(position)) {
      value = value * 10 + digit;
      position++;
    }
    const length = position - start;
    if (length > 0 && length < 16 && source.charAt(position) === ",") return value;
    number.lastIndex = start;
    const digits = number.exec(source)?.[0] ?? fail();
    position = start + digits.length;
    return Number(digits);
  }

  function digitAt(index: number) {
    return source.charCodeAt(index) - 48;
  }

  const elements = list(element);
  if (next()) fail();
  return elements;
}
