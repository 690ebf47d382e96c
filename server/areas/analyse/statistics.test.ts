import { afterEach, expect, test, vi } from "vitest";
import { drinkingDays } from "./cases";

afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ["on a Monday, early", "2026-03-01T16:30:00Z", "2026-02-23"],
  ["on a Sunday, late", "2026-03-08T15:30:00Z", "2026-02-23"],
  ["after a new year", "2026-01-01T04:00:00Z", "2025-12-22"],
])("last week's drunk drivers were found from its Monday on: %s", (_, now, monday) => {
  vi.useFakeTimers({ now: new Date(now) });
  const lastWeek = drinkingDays("酒驾").filter(({ week }) => week === -1);
  expect(lastWeek).toHaveLength(7);
  expect(lastWeek[0]).toEqual({ week: -1, day: monday, count: 2 });
});
