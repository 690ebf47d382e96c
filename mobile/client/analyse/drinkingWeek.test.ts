import { expect, test } from "vitest";
import { countLastWeek, lastWeekText } from "./drinkingWeek";

const rows = (counts: Record<string, string>) =>
  Object.entries(counts).map(([dates, counts]) => new Map(Object.entries({ dates, counts })));

test.each([
  {
    name: "on a Monday, over the end of a month",
    now: "2026-04-06T00:30:00+08:00",
    counts: { "03-30": "2", "04-04": "9", "04-06": "20" },
    days: "30:2 31:0 01:0 02:0 03:0 04:9 05:0",
    text: "03月30日-04月05日",
  },
  {
    name: "on a Sunday, the week before this one",
    now: "2026-04-12T23:30:00+08:00",
    counts: { "04-05": "", "03-31": "many" },
    days: "30:0 31:0 01:0 02:0 03:0 04:0 05:0",
    text: "03月30日-04月05日",
  },
])("last week's days: $name", ({ now, counts, days, text }) => {
  const week = countLastWeek(rows(counts), new Date(now));
  expect(week.map(({ name, count }) => `${name}:${count}`).join(" ")).toBe(days);
  expect(lastWeekText(new Date(now))).toBe(text);
});
