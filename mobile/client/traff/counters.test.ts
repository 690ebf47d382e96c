import { afterEach, expect, test, vi } from "vitest";
import { CarAndJszInfo } from "../core/local/CarAndJszInfo";
import { countDays, daysToClearing, hasChangedSince, overdue } from "./counters";

afterEach(() => {
  vi.useRealTimers();
});

const inspection = "车辆年检";
const clearing = "清分";
const licence = { jszcclzrq: "2009-04-03", jszyxqs: "2009-04-03 00:00:00" };

test.each<[now: string, info: Partial<CarAndJszInfo>, days: string, caption: string]>([
  ["2015-03-14 12:00", { yxqz: null, ...licence }, "-", inspection],
  ["2015-03-14 12:00", { yxqz: "2015-03-25 00:00:00.0" }, "11", inspection],
  ["2015-03-14 12:00", { yxqz: "2015-03-15 00:00:00" }, "1", inspection],
  ["2015-03-14 12:00", { yxqz: "2015-03-14 00:00:00" }, "1", inspection],
  ["2015-03-14 12:00", { yxqz: "2015-03-12 00:00:00" }, "2", overdue],
  // The licence's points are cleared on 3 April, and the days to that show on odd days
  ["2015-03-15 08:00", { yxqz: "2015-04-25 00:00:00", ...licence }, "19", clearing],
  ["2015-03-16 08:00", { yxqz: "2015-04-25 00:00:00", ...licence }, "40", inspection],
  ["2015-03-03 08:00", { yxqz: "2015-04-25 00:00:00", ...licence }, "53", inspection],
  ["2015-03-15 08:00", { yxqz: "2015-07-25 00:00:00", ...licence }, "132", inspection],
  ["2015-04-03 08:00", { yxqz: "2015-04-25 00:00:00", ...licence }, "0", clearing],
])("%s, %o: %s, %s", (now, info, days, caption) => {
  vi.setSystemTime(new Date(`${now.replace(" ", "T")}:00+08:00`));
  expect(countDays(CarAndJszInfo.of(info))).toEqual({ days, caption });
});

test.each([
  // From the moment on, whole days count, and none is past, however old the licence is
  ["2024-12-16", new Date("2026-12-19T15:00:00+08:00"), 361],
  ["2026-12-20 00:00:00", new Date("2026-12-19T15:00:00+08:00"), 0],
  ["2010-03-01", new Date("2026-12-19T15:00:00+08:00"), 71],
  ["2010-12-19", "2026-12-19", 0],
  [null, "2026-12-19", Number.POSITIVE_INFINITY],
  [undefined, "", Number.POSITIVE_INFINITY],
])("a licence of %s has its points cleared, from %s on, in %s days", (issued, today, days) => {
  expect(daysToClearing(issued, today)).toBe(days);
});

test.each<[now: string, heard: string, info: Partial<CarAndJszInfo>, hasChanged: boolean]>([
  ["2015-03-14 12:00", "2015-03-13 08:00", { yxqz: "2015-03-25 00:00:00", ...licence }, false],
  // An overdue vehicle may have been inspected since, but nobody asks twice a day
  ["2015-03-14 12:00", "2015-03-13 08:00", { yxqz: "2015-03-12 00:00:00" }, true],
  ["2015-03-14 12:00", "2015-03-14 08:00", { yxqz: "2015-03-12 00:00:00" }, false],
  // The points are cleared on 3 April
  ["2015-04-02 23:00", "2015-03-20 08:00", licence, false],
  ["2015-04-03 08:00", "2015-04-02 23:00", licence, true],
  ["2015-05-01 08:00", "2015-03-20 08:00", licence, true],
  ["2015-05-01 08:00", "2015-04-04 08:00", licence, false],
])("on %s, what was heard on %s has changed, %o: %s", (now, heard, info, hasChanged) => {
  const toDate = (text: string) => new Date(`${text.replace(" ", "T")}:00+08:00`);
  vi.setSystemTime(toDate(now));
  expect(hasChangedSince(CarAndJszInfo.of({ ...info, lastModified: toDate(heard) }))).toBe(hasChanged);
});
