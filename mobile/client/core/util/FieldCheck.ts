// Checks what people type into fields, and shapes texts for them.
import { Hpzl } from "../../../shared/_enum/Hpzl";
import { isIdNumber } from "../../../shared/isIdNumber";
import { landlinePrefixes, ownAddress } from "../MobileConstants";
import * as NativeBridge from "../NativeBridge";
import { serverBaseUrl } from "../rpc/RemoteServiceStub";

export { isIdNumber };

/** A text of a field or a record. */
type Text = string | null | undefined;

export const trimToEmpty = (text: Text) => text?.trim() ?? "";
export const isBlank = (text: Text) => !trimToEmpty(text);
export const isNotBlank = (text: Text): text is string => !isBlank(text);

export const isDigits = (text: Text) => /^\d+$/.test(text ?? "");

const landline = new RegExp(`^(${landlinePrefixes.join("|")})\\d{8,9}$`);

export const isPhoneNumber = (text: Text) => /^1[34578]\d{9}$/.test(text ?? "") || landline.test(text ?? "");

/** The plates of police cars are one character shorter. */
export const isPlateLength = (plate: Text, hpzl: Text) =>
  isNotBlank(plate) && (hpzl === Hpzl.警用汽车.code ? plate.length === 6 : plate.length >= 7);

/** What follows the province's character on a plate. Trailers and driving schools' cars have one character less. */
export function isPlateOfProvince(text: Text, hpzl: Text) {
  const isShort = hpzl === Hpzl.挂车.code || hpzl === Hpzl.教练汽车.code;
  const form = isShort ? /^[a-z][0-9a-z]{4}$/i : /^[a-z][0-9a-z]{5}$/i;
  return form.test(text ?? "");
}

/** A driving licence has its holder's identity number. Soldiers' have a form of their own, and short ones are older. */
export function isLicenceNumber(text: Text) {
  const jszh = trimToEmpty(text);
  if (/^[南北沈兰成济广参证后装海空]/.test(jszh)) return /^.字\d{8}$/.test(jszh);
  return (jszh !== "" && jszh.length < 15) || isIdNumber(jszh);
}

export const isLettersDigitsCjk = (text: Text) => /^[a-zA-Z0-9\u4e00-\u9fa5]+$/.test(text ?? "");

/** The digit of a plate that restrictions go by. */
export const lastDigit = (text: Text) => text?.match(/\d/g)?.at(-1) ?? null;

/** Hides the surname. */
export const maskFirstChar = (text: Text) => (isNotBlank(text) ? `*${text.slice(1)}` : "");

/** Hides the middle of a number, such as a bank card's with 6 and 4 digits left. */
export function maskMiddle(text: Text, keepStart: number, keepEnd: number) {
  if (!text) return "";
  const start = text.length > keepStart + keepEnd ? keepStart : 0;
  const end = Math.max(start, text.length - keepEnd);
  return text.slice(0, start) + "*".repeat(end - start) + text.slice(end);
}

/** A blank behind every fourth character, also behind the last. */
export const spaceEvery4 = (text: string) => text.replace(/.{4}/gsu, "$& ");

/** The same as people write it: "6222 0012 3456". */
export const groupBy4 = (text: string) => (isBlank(text) ? text : spaceEvery4(text).trim());

/** A "yyyy-MM-dd HH:mm:ss" time without its seconds. */
export const cutTo16 = (text: string) => text.slice(0, 16);

/** A member as people read it: a text without its quotes, a list with commas between. */
const plainText = (value: unknown): string => {
  if (Array.isArray(value)) return value.map(plainText).join(",");
  return typeof value === "string" ? value : JSON.stringify(value);
};

/**
 * The members of a JSON object by their names; none when it is something else. As JSON they can be parsed again,
 * stripped of it they can be shown. Fails when the text is no JSON.
 */
export function parseJsonMap(text: string, strip: boolean) {
  const json: unknown = JSON.parse(text);
  const isObject = typeof json === "object" && json !== null && !Array.isArray(json);
  const members = isObject ? Object.entries(json) : [];
  return new Map(members.map(([name, value]) => [name, strip ? plainText(value) : JSON.stringify(value)]));
}

/** A list asks for each of its pictures, and the phone stays the same. */
let isKetrelPhone = false;

/** The address that forms are posted to and pictures come from. */
export function getServerUrl(path: string) {
  isKetrelPhone ||= NativeBridge.isKetrelPhone();
  return (isKetrelPhone ? serverBaseUrl() : ownAddress) + path;
}
