export const protocolVersion = 7;

/** So many characters can a text in a call have, unless its table says `longText`. */
export const longestText = 2000;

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

export function unescapeText(text: string) {
  if (!text.includes("\\")) return text;
  // Chinese comes in long runs
  return text.replace(/((?:\\u[\da-fA-F]{4}){1,999})|\\(?:x([\da-fA-F]{2})|(.?))/gs, (all, run, code, char) => {
    if (run) return JSON.parse(`"${run}"`);
    const plain = char === undefined ? String.fromCharCode(Number.parseInt(code, 16)) : escapes[char];
    if (plain === undefined) throw new SyntaxError(`Unknown escape ${all}`);
    return plain;
  });
}
