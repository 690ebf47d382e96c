// The numbers on the home page, from what the phone keeps of the user's vehicle and licence.
import type { CarAndJszInfo } from "../core/local/CarAndJszInfo";
import * as DateUtil from "../core/util/DateUtil";
import { DateWrapper } from "../core/util/DateWrapper";

const day = 86_400_000;

/** Points that the licence has left this year. */
export const countPoints = (taken: number) => Math.max(0, 12 - taken);

/** The caption of days since a vehicle should have been inspected. */
export const overdue = "年检过期";

/**
 * Days to the vehicle's inspection, or since it was due. When the licence's points are cleared within a month, the days to
 * that take turns with them, one day each.
 */
export function countDays({ yxqz, jszcclzrq, jszyxqs }: CarAndJszInfo) {
  const found = countInspection(yxqz);
  if (!found) return { caption: "车辆年检", days: "-" };
  const inspection = { caption: found.isOver ? overdue : "车辆年检", days: String(found.days) };

  const today = DateUtil.format("yyyy-MM-dd", new Date());
  const toClearing = daysToClearing(jszcclzrq, today);
  const isTurn = Number(jszyxqs?.slice(8, 10)) % 2 === Number(today.slice(8)) % 2;
  return toClearing <= 30 && (found.isOver || found.days <= 91) && isTurn
    ? { caption: "清分", days: String(toClearing) }
    : inspection;
}

/**
 * Whether a day has come since the phone heard of it that may have changed it: the one on which the points are cleared, or,
 * as long as the inspection is overdue, any day.
 */
export function hasChangedSince({ lastModified, yxqz, jszcclzrq }: CarAndJszInfo) {
  const now = new Date();
  if (!lastModified || DateUtil.isSameDay(lastModified, now)) return false;
  const heard = DateUtil.format("yyyy-MM-dd", lastModified);
  const passed = (now.getTime() - DateUtil.parseDate(heard).getTime()) / day;
  return countInspection(yxqz)?.isOver || daysToClearing(jszcclzrq, heard) <= passed;
}

/** Days until a vehicle has to be inspected, or since then; nothing where the end isn't known. */
export function countInspection(end: string | null | undefined) {
  const time = parse(end);
  if (!time) return;
  const left = Math.trunc((time.getTime() - Date.now()) / day);
  return { days: left < 0 ? -left : left + 1, isOver: left < 0 };
}

/** The server's times come with or without a clock, and with or without a fraction. */
function parse(text: string | null | undefined) {
  const [, date, clock = " 00:00:00"] = /^(\d{4}-\d\d-\d\d)( \d\d:\d\d:\d\d)?/.exec(text ?? "") ?? [];
  return date ? DateUtil.parseDateTime(date + clock) : undefined;
}

/**
 * Days until a licence's points are cleared, which is on the day of the year on which it was first issued; infinite when
 * that isn't known. They count from a "yyyy-MM-dd", or from a moment; then only whole days do.
 */
export function daysToClearing(issued: string | null | undefined, today: string | Date) {
  const first = parse(issued?.slice(0, 10));
  if (!first) return Number.POSITIVE_INFINITY;
  const from = typeof today === "string" ? DateUtil.parseDate(today) : today;
  let next = new DateWrapper(first);
  while (next.date < from) next = next.add("year", 1);
  return Math.trunc((next.date.getTime() - from.getTime()) / day);
}
