// Dates as the app shows and reads them, in the city's time.
import { dayNumber, fromClock, toClock } from "./cityTime";

const minute = 60_000;
const day = 24 * 60 * minute;

/** Where the fields of a pattern stand in the ISO form of a time. */
const fields: Record<string, number> = { yyyy: 0, MM: 5, dd: 8, HH: 11, mm: 14, ss: 17 };
const field = /yyyy|MM|dd|HH|mm|ss/g;

function demand(message: string, ...values: unknown[]) {
  if (!values.every(Boolean)) throw new Error(message);
}

/** Writes a date in the city's time zone; `SharedUtil.formatDate` counts in the phone's. */
export function format(pattern: string, date: Date) {
  demand("格式或日期参数不可为空!", pattern, date);
  const clock = toClock(date).toISOString();
  return pattern.replace(field, (name) => clock.slice(fields[name], (fields[name] ?? 0) + name.length));
}

export function formatMonthDayTime(date: Date) {
  demand("日期参数不可为空!", date);
  return format("MM-dd HH:mm", date);
}

/** The time alone for today. Yesterday and all other days have a pattern of their own. */
export function formatFriendly(date: Date, yesterday = "昨天 HH:mm", otherDay = "MM-dd HH:mm") {
  demand("日期参数不可为空!", date);
  const now = new Date();
  if (isSameDay(now, date)) return format("HH:mm", date);
  return format(isYesterday(now, date) ? yesterday : otherDay, date);
}

/** A day at the present time of day; January is month 0. */
export function onDay(year: number, month: number, day: number) {
  const clock = toClock(new Date());
  clock.setUTCFullYear(year, month, day);
  return fromClock(clock);
}

/** Fails with the text itself when it doesn't have the form of the pattern. */
export function parse(pattern: string, text: string) {
  demand("格式或日期参数不可为空!", pattern, text);
  const form = pattern.replace(field, (name) => `(?<${name}>\\d{${name === "yyyy" ? "4" : "1,2"}})`);
  const found = new RegExp(`^${form}$`).exec(text)?.groups;
  if (!found) throw new Error(text);
  const { yyyy = 1970, MM = 1, dd = 1, HH = 0, mm = 0, ss = 0 } = found;
  return fromClock(Date.UTC(+yyyy, +MM - 1, +dd, +HH, +mm, +ss));
}

export const parseDate = (text: string) => parse("yyyy-MM-dd", text);
export const parseDateTime = (text: string) => parse("yyyy-MM-dd HH:mm:ss", text);

export const newest = (times: readonly (Date | null | undefined)[]) =>
  times.reduce<Date | null>((latest, time) => (time && (!latest || time > latest) ? time : latest), null);

export function isSameDay(one: Date, other: Date) {
  demand("格式或日期参数不可为空!", one, other);
  return dayNumber(one) === dayNumber(other);
}

const isYesterday = (today: Date, date: Date) => dayNumber(today) - dayNumber(date) === 1;

/** Whether it was so many milliseconds ago at most. What lies in the future was not: the phone's clock was wrong then. */
export function isWithin(ms: number, date: Date) {
  const age = Date.now() - +date;
  return age >= 0 && age <= ms;
}

export const isWithin24Hours = (date: Date) => isWithin(day, date);

const isHalfYear = (time: number) => time >= 180 * day;

/** Whether a "yyyy-MM-dd HH:mm:ss" text names a time at least 180 days ago. */
export const isOlderThan180Days = (text: string) => isHalfYear(Date.now() - +parseDateTime(text));

export const isAtLeast180DaysApart = (later: string, earlier: string) =>
  isHalfYear(+parseDateTime(later) - +parseDateTime(earlier));

/** Whole minutes; negative when the dates are the other way round. */
export function minutesBetween(earlier: Date, later: Date) {
  demand("参数不能为空!", earlier, later);
  return Math.trunc((+later - +earlier) / minute);
}

/** A day of last week at the same time of day: 0 is Monday, 6 Sunday. */
export function lastWeekDay(date: Date, offset: number) {
  const clock = toClock(date);
  const weekday = (clock.getUTCDay() + 6) % 7;
  clock.setUTCDate(clock.getUTCDate() - 7 - weekday + offset);
  return fromClock(clock);
}
