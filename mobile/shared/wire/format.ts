export const protocolVersion = 7;

/** What the digits of a 64-bit number mean, 0 to 63. */
export const longDigits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789$_";

const escapes: Record<string, string> = {
  "0": "\0",
  "!": "|", // in calls, where "|" stands between the parts
  b: "\b",
  f: "\f",
  n: "\n",
  r: "\r",
  t: "\t",
  v: "\v",
  "\\": "\\",
  "/": "/",
  '"': '"',
  "'": "'",
};

export function unescapeText(text: string): string {
  if (!text.includes("\\")) {
    return text;
  }
  return text.replace(/\\(?:u([\da-f]{4})|x([\da-f]{2})|(.?))/gis, (all, code, shortCode, char) => {
    const plain = char === undefined ? String.fromCharCode(Number.parseInt(code ?? shortCode, 16)) : escapes[char];
    if (plain === undefined) {
      throw new SyntaxError(`Unknown escape ${all}`);
    }
    return plain;
  });
}
