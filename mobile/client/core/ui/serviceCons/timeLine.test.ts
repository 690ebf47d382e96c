import { expect, test, vi } from "vitest";
import { parseDateTime } from "../../util/DateUtil";
import { bubble, findTimed, sortItems, timeLabel } from "./timeLine";

vi.useFakeTimers({ now: parseDateTime("2024-03-05 12:00:00") });

test.each([
  ["2024-03-05 00:10:00", "00:10"],
  ["2024-03-04 23:50:00", "昨天  23:50"],
  ["2024-03-03 08:00:00", "03-03 08:00"],
  ["2024-03-06 08:00:00", "03-06 08:00"],
])("%s stands there as %s", (time, label) => {
  expect(timeLabel(parseDateTime(time))).toBe(label);
});

test("a bubble that follows within a minute or so needs no time, cards between them or not", () => {
  const at = (time: string) => bubble(time, parseDateTime(`2024-03-05 ${time}`), "");
  const card = (time: string) => ({ ...at(time), isBubble: undefined });
  const items = [at("10:03:00"), card("10:02:00"), card("10:01:30"), at("10:00:00"), at("10:01:00")];
  const timesOf = (joinsNews: boolean) =>
    [...findTimed(sortItems(items as ReturnType<typeof at>[]), joinsNews)].map(({ id }) => id);
  expect(timesOf(false)).toEqual(["10:00:00", "10:01:30", "10:02:00", "10:03:00"]);
  expect(timesOf(true)).toEqual(["10:00:00", "10:01:30", "10:03:00"]);
});

test("an answer stands below its question, however fast the phone's clock was", () => {
  const at = (id: string, time: string, answers?: string) => ({
    ...bubble(id, parseDateTime(`2024-03-05 ${time}`), ""),
    ...(answers && { answers }),
  });
  const items = [at("reply", "10:05:00", "question"), at("news", "10:30:00"), at("question", "11:00:00")];
  expect(sortItems(items).map(({ id }) => id)).toEqual(["news", "question", "reply"]);
});
