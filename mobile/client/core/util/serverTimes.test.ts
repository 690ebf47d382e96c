import { expect, test } from "vitest";
import { compareTimes, readTime } from "./serverTimes";

test("what is no time counts as the oldest", () => {
  const times = ["soon", "2015-03-02 10:00:00", null, "2015-03-03 08:00:00.0"];
  expect(times.sort(compareTimes).map(readTime)).toEqual([null, null, "2015-03-02 10:00:00", "2015-03-03 08:00:00"]);
});
