import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { MyRoadLineInfo } from "../../shared/model/cb/MyRoadLineInfo";
import { LinePoint } from "../../shared/model/LinePoint";
import { endsOf, isListed, lengthText, newestFirst, pointsOf } from "./drives";

const NOON = Number(new Date("2027-03-01T12:00:00+08:00"));
beforeEach(() => void vi.useFakeTimers({ now: NOON }));
afterEach(() => void vi.useRealTimers());

/** So many seconds before noon. */
const before = (seconds: number) => new Date(NOON - seconds * 1000);
const pointAt = (seconds: number) => LinePoint.of({ longitude: 110, latitude: 30, timestamp: before(seconds) });

/** A drive of half an hour that ended so many seconds ago. */
function drive(ended: number, values: Partial<MyRoadLineInfo> = {}) {
  const linePoints = [pointAt(ended + 1800), pointAt(ended)];
  return MyRoadLineInfo.of({ linePoints, distance: "2000", endTime: before(ended), ...values });
}

test.each([
  ["one that is over", drive(0), true],
  ["one of 100 m", drive(0, { distance: "100.0" }), false],
  ["one that went a little further", drive(0, { distance: "100.1" }), true],
  ["one without a length", drive(0, { distance: null }), false],
  ["one with a single point", drive(0, { linePoints: [pointAt(0)] }), false],
  ["one that another phone may still record", drive(659, { endTime: null }), false],
  ["one that was silent for longer", drive(660, { endTime: null }), true],
  ["a damaged one", drive(0, { linePoints: null, packedPoints: "timestamp:today" }), false],
])("in the list, %s: %s", (_, drive, listed) => {
  expect(isListed(drive)).toBe(listed);
});

test("the newest come first; those of one minute stay as they are, and the first point tells a missing start", () => {
  const drives = [
    drive(0, { lineId: "old", startTime: before(7200) }),
    drive(0, { lineId: "first", startTime: before(3570) }),
    drive(0, { lineId: "second", startTime: before(3550) }),
    drive(0, { lineId: "by its point", startTime: null }),
  ];
  expect(newestFirst(drives).map(({ lineId }) => lineId)).toEqual(["by its point", "first", "second", "old"]);
});

test.each([
  ["12345.6", "12.3Km"],
  ["2000", "2Km"],
  ["999", "0.9Km"],
  ["100.05", "0.1Km"],
])("%s m are %s", (distance, text) => {
  expect(lengthText(MyRoadLineInfo.of({ distance }))).toBe(text);
});

test("the map gets all points, and of a damaged drive those that the list has", () => {
  const ends = [pointAt(20), pointAt(0)];
  const whole = new MyRoadLineInfo();
  whole.setPointList([pointAt(20), pointAt(10), LinePoint.of({ timestamp: before(5) }), pointAt(0)]);
  whole.linePoints = ends;
  expect(pointsOf(whole)).toHaveLength(3);
  whole.packedPoints = `${whole.packedPoints}#latitude:north`;
  expect(pointsOf(whole)).toEqual(ends);
  expect(endsOf(whole)).toEqual({ first: ends[0], last: ends[1] });
});
