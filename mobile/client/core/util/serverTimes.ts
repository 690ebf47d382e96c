// Times as the server writes them, "2015-03-02 10:00:00", here and there with a fraction behind.
import { parseDateTime } from "./DateUtil";

type Time = string | null | undefined;

/** The time without a fraction; null where a text is none. */
export const readTime = (text: Time) => /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d/.exec(text ?? "")?.[0] ?? null;

/** The same as a date. */
export function toDate(text: Time) {
  const time = readTime(text);
  return time === null ? null : parseDateTime(time);
}

/** Orders times; what can't be read is the oldest. */
export function compareTimes(one: Time, other: Time) {
  const [a, b] = [readTime(one) ?? "", readTime(other) ?? ""];
  return Number(a > b) - Number(a < b);
}
