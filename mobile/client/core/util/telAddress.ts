// Numbers with "-" between their groups, as people write them
const mobile = /1[3-9](?:-?\d){9}/;
const serviceLine = /[48]00(?:-?\d){7}/;
const landline = /(?:\d{2,4}-)?(?:\d{3}-?\d{4}|\d{4}-?\d{3,4})/;
const short = /(?:0\d{2,3}-)?\d{3,}/;
const extension = /(?:-(?=\d{3})|-?(?:转|分机|,)\D{0,4})(\d{1,5})(?!-?\d)/;

const number = [mobile, serviceLine, landline, short].map(({ source }) => source).join("|");
const firstNumber = new RegExp(`(\\+?(?:(?:00)?86-?)?(?:${number}))(?!\\d)(?:${extension.source})?`);

/**
 * The address of a link that calls the first number in a text, if there is one. Behind "(0905) 5550 0124转8001" or
 * "0905-55500124-8001" the phone waits before it dials the extension.
 */
export function telAddress(text: string | null) {
  const [, called, inside] = firstNumber.exec(text?.replace(/[\s()（）–—－-]+/g, "-") ?? "") ?? [];
  return called && `tel:${called.replaceAll("-", "")}${inside ? `,${inside}` : ""}`;
}
