import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { MyEventPointInfo } from "../../../mobile/shared/model/cb/MyEventPointInfo";
import { MyRoadLineInfo } from "../../../mobile/shared/model/cb/MyRoadLineInfo";
import { LinePoint } from "../../../mobile/shared/model/LinePoint";
import { packTrip, unpackTrip } from "../../../mobile/shared/sharedTrip";
import { describeTrip } from "./sharedTrip";

const start = new Date("2027-01-01T08:31:00+08:00").getTime();
const minutes = (count: number) => count * 60_000;

beforeEach(() => void vi.useFakeTimers({ now: start + minutes(20) }));
afterEach(() => void vi.useRealTimers());

/** A trip to the north with a point every minute, so many metres from the one before. */
function trip(ways: number[], values: Partial<MyRoadLineInfo> = {}) {
  const trip = MyRoadLineInfo.of(values);
  let latitude = 30;
  const points = [0, ...ways].map((way, minute) => {
    latitude += way / 111_195;
    return LinePoint.of({ longitude: 110, latitude, timestamp: new Date(start + minutes(minute)) });
  });
  trip.setPointList(points);
  return trip;
}

/** The nine fields of a trip, shared since and last heard of so many minutes ago. */
const fieldsOf = (stored: MyRoadLineInfo, since = 20, silent = 0) =>
  packTrip(describeTrip(stored, { first: Date.now() - minutes(since), last: Date.now() - minutes(silent) })).split("@");

test("a trip is told in nine fields", () => {
  const jam = trip([180, 180, 180], { packedEvents: "lastModified:1,type:3,lat:30.001,lng:110" });
  expect(fieldsOf(jam)).toEqual([
    "110|30,110|30.001619,#ff325e~110|30.001619,110|30.003238,#ff325e~110|30.003238,110|30.004856,#ff325e",
    "110|30.002428,11,#ff325e",
    "110|30,110|30.004856",
    "110|30.001,3",
    "110|30.004856",
    "false",
    "110|30.004047,0",
    "110|30,08:31",
    "true",
  ]);
});

test.each<[string, MyRoadLineInfo, since: number, silent: number, hasEnded: string, isOlder: string]>([
  ["has just begun", trip([100]), 0.5, 0.1, "false", "false"],
  ["goes on", trip([100]), 30, 9, "false", "true"],
  ["has no network", trip([100]), 119, 60, "false", "true"],
  ["has been silent for long after two hours", trip([100]), 121, 11, "true", "true"],
  ["goes on after two hours", trip([100]), 121, 9, "false", "true"],
  ["has its end", trip([100], { endTime: new Date(start) }), 30, 0, "true", "true"],
])("a trip that %s", (_, stored, since, silent, hasEnded, isOlder) => {
  const fields = fieldsOf(stored, since, silent);
  expect([fields[5], fields[8]]).toEqual([hasEnded, isOlder]);
});

test("a trip at its start has a place and nothing to draw", () => {
  expect(fieldsOf(trip([]))).toMatchObject({ 0: "null", 1: "null", 3: "null", 4: "110|30", 6: "null" });
});

test("the times of a trip stand ten minutes apart, and none where the car has not moved on", () => {
  const [far, near] = [fieldsOf(trip(Array(21).fill(50)))[7], fieldsOf(trip(Array(21).fill(1)))[7]];
  expect(far?.match(/\d\d:\d\d/g)).toEqual(["08:31", "08:40", "08:50"]);
  expect(near?.match(/\d\d:\d\d/g)).toEqual(["08:31"]);
});

test("the page reads what the server has written", () => {
  const stored = trip([180, 180, 180]);
  stored.setEventList([MyEventPointInfo.of({ type: 3, lat: 30, lng: 110 })]);
  const text = fieldsOf(stored).join("@");
  const read = unpackTrip(text);
  expect(read && packTrip(read)).toBe(text);
});

test.each([
  ["nothing is known", "null@null@null@null@null@null@null@null@null", { hasEnded: undefined, ends: undefined }],
  ["what is damaged is left out", "x@y@z@110|30,3~?@|@true@@1@true", { lines: [], hasEnded: true, isOlder: true }],
  ["no trip at all", "<html>", undefined],
])("%s", (_, text, expected) => {
  const read = unpackTrip(text);
  if (expected) expect(read).toMatchObject(expected);
  else expect(read).toBeUndefined();
});
