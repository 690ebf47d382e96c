import { expect, test } from "vitest";
import * as DateUtil from "./DateUtil";
import { DateWrapper } from "./DateWrapper";
import { inEveryZone } from "./inEveryZone";

const shown = ({ date }: DateWrapper) => DateUtil.format("yyyy-MM-dd HH:mm:ss", date);

inEveryZone(() => {
  test.each([
    ["2016-01-31 10:00:00", "month", 1, "2016-02-29 10:00:00"],
    ["2016-03-31 00:00:00", "month", 1, "2016-04-30 00:00:00"],
    ["2016-03-31 00:00:00", "month", -13, "2015-02-28 00:00:00"],
    ["2016-02-29 00:00:00", "month", 12, "2017-02-28 00:00:00"],
    ["2016-02-29 00:00:00", "year", 1, "2017-03-01 00:00:00"],
    ["2015-12-31 23:00:00", "hour", 1, "2016-01-01 00:00:00"],
    ["2016-02-28 07:30:00", "day", 2, "2016-03-01 07:30:00"],
  ] as const)("%s and %s %d", (text, field, amount, expected) => {
    expect(shown(new DateWrapper(DateUtil.parseDateTime(text)).add(field, amount))).toBe(expected);
  });

  test.each([
    [1900, 28],
    [2000, 29],
    [2015, 28],
    [2016, 29],
  ])("February %d has %d days", (year, days) => {
    const first = new DateWrapper(year, 1, 1);
    expect(first.daysInMonth()).toBe(days);
    expect(shown(first.lastDayOfMonth())).toBe(`${year}-02-${days} 00:00:00`);
  });
});
