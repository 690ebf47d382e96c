// Times as the server writes them, "2015-03-02 10:00:00", here and there with a fraction behind.

type Time = string | null | undefined;

/** The time without a fraction; null where a text is none. */
export const readTime = (text: Time) => /^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d/.exec(text ?? "")?.[0] ?? null;

/** Orders times; what can't be read is the oldest. */
export function compareTimes(one: Time, other: Time) {
  const [a, b] = [readTime(one) ?? "", readTime(other) ?? ""];
  return Number(a > b) - Number(a < b);
}
