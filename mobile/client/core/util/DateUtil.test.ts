import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { fromClock, toClock } from "./cityTime";
import * as DateUtil from "./DateUtil";
import { inEveryZone } from "./inEveryZone";

const at = (text: string) => new Date(text);

beforeEach(() => {
  vi.useFakeTimers({ now: at("2016-11-16T15:06:40+08:00"), toFake: ["Date"] });
});
afterEach(() => {
  vi.useRealTimers();
});

test("the city's clocks agree with the world's table of time zones", () => {
  const shown = new Intl.DateTimeFormat("sv", { timeZone: "Asia/Shanghai", dateStyle: "short", timeStyle: "medium" });
  const wrong = [];
  for (let time = Date.UTC(1985, 0); time < Date.UTC(1993, 0); time += 3_600_000) {
    const clock = toClock(time);
    const same = clock.toISOString().startsWith(shown.format(time).replace(" ", "T"));
    if (!same || +toClock(fromClock(clock)) !== +clock) wrong.push(new Date(time));
  }
  expect(wrong).toEqual([]);
});

inEveryZone(() => {
  test.each([
    ["yyyy-MM-dd HH:mm:ss", "2016-11-16 07:06:40", "2016-11-15T23:06:40Z"],
    ["yyyy-MM-dd", "2016-02-29", "2016-02-28T16:00:00Z"],
    ["yyyyMMddHHmmss", "20160101000000", "2015-12-31T16:00:00Z"],
    ["yyyy年MM月dd日", "1988年07月01日", "1988-06-30T15:00:00Z"],
  ])("%s: %s", (pattern, text, time) => {
    expect(DateUtil.format(pattern, at(time))).toBe(text);
    expect(DateUtil.parse(pattern, text)).toEqual(at(time));
  });

  test.each([
    [2012, 1, 29, "2012-02-29 15:06:40"],
    [1988, 6, 1, "1988-07-01 15:06:40"],
    [2099, 11, 31, "2099-12-31 15:06:40"],
  ])("the same time of day: %i, %i, %i", (year, month, day, text) => {
    expect(DateUtil.format("yyyy-MM-dd HH:mm:ss", DateUtil.onDay(year, month, day))).toBe(text);
  });

  test.each([
    ["2016-11-16 14:56:40", "14:56"],
    ["2016-11-16 00:00:00", "00:00"],
    ["2016-11-15 23:59:59", "昨天 23:59"],
    ["2016-11-14 23:59:59", "11-14 23:59"],
    ["2016-11-17 00:00:00", "11-17 00:00"],
  ])("%s is shown as %s", (text, friendly) => {
    expect(DateUtil.formatFriendly(DateUtil.parseDateTime(text))).toBe(friendly);
  });

  test.each([
    [0, "2016-11-07 15:06:40"],
    [6, "2016-11-13 15:06:40"],
  ])("day %d of last week", (offset, text) => {
    expect(DateUtil.format("yyyy-MM-dd HH:mm:ss", DateUtil.lastWeekDay(new Date(), offset))).toBe(text);
  });

  test("last week of a Sunday and of the year's first days", () => {
    expect(DateUtil.lastWeekDay(DateUtil.parseDate("2016-11-13"), 0)).toEqual(DateUtil.parseDate("2016-10-31"));
    expect(DateUtil.lastWeekDay(DateUtil.parseDate("2017-01-02"), 6)).toEqual(DateUtil.parseDate("2017-01-01"));
  });
});

test("texts of another form are refused, and named", () => {
  for (const text of ["2016-11-1x", "2016-11-16 10:00:00", " 2016-11-16", "16-11-2016"]) {
    expect(() => DateUtil.parseDate(text)).toThrow(new Error(text));
  }
  expect(() => DateUtil.parseDate("")).toThrow("格式或日期参数不可为空!");
});

describe("ages", () => {
  test.each([
    ["2016-11-15 15:06:40", true],
    ["2016-11-15 15:06:39", false],
    ["2016-11-16 15:07:40", false],
  ])("%s is within 24 hours: %s", (text, expected) => {
    expect(DateUtil.isWithin24Hours(DateUtil.parseDateTime(text))).toBe(expected);
  });

  test("180 days count to the second", () => {
    expect(DateUtil.isOlderThan180Days("2016-05-20 15:06:40")).toBe(true);
    expect(DateUtil.isOlderThan180Days("2016-05-20 15:06:41")).toBe(false);
    expect(DateUtil.isAtLeast180DaysApart("2016-11-16 15:06:40", "2016-05-20 15:06:40")).toBe(true);
    expect(DateUtil.isAtLeast180DaysApart("2016-05-20 15:06:40", "2016-11-16 15:06:40")).toBe(false);
  });

  test("only whole minutes lie between two times", () => {
    const [early, late] = [at("2016-11-16T10:00:59Z"), at("2016-11-16T10:02:00Z")];
    expect(DateUtil.minutesBetween(early, late)).toBe(1);
    expect(DateUtil.minutesBetween(late, early)).toBe(-1);
  });
});
