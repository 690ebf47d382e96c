import { expect, test } from "vitest";
import { LinePoint } from "../../shared/model/LinePoint";
import { Drive, isLastPoint, isReachable } from "./Drive";

const METRE = 1 / 111_195; // of latitude, in degrees

/** A point so many metres north of the start, so many seconds after it. */
const at = (metres: number, seconds: number, values: Partial<LinePoint> = {}) =>
  LinePoint.of({
    longitude: 110,
    latitude: 30 + metres * METRE,
    accuracy: 20,
    timestamp: new Date(seconds * 1000),
    ...values,
  });

/** Points 100 m and 10 s apart. */
function drive(points: number) {
  const drive = new Drive();
  for (let i = 0; i < points; i++) drive.take(at(100 * i, 10 * i));
  return drive;
}

test.each([
  { points: 4, metres: 30, seconds: 1.9, taken: false, why: "too soon" },
  { points: 4, metres: 11, seconds: 2, taken: true, why: "moved a little" },
  { points: 4, metres: 9, seconds: 30, taken: false, why: "stands still" },
  { points: 4, metres: 9, seconds: 30.1, taken: true, why: "has stood still for long" },
  { points: 3, metres: 500, seconds: 12, taken: true, why: "jumps at the beginning" },
  { points: 4, metres: 500, seconds: 12, taken: false, why: "jumps later" },
  { points: 3, metres: 360, seconds: 9, taken: true, why: "as fast as a car can be" },
  { points: 3, metres: 400, seconds: 9, taken: false, why: "jumps too soon at the beginning" },
  { points: 4, metres: 9990, seconds: 600, taken: true, why: "comes out of a tunnel" },
  { points: 4, metres: 10_010, seconds: 600, taken: false, why: "is somewhere else" },
])("after $points points, a position that $why: $taken", ({ points, metres, seconds, taken }) => {
  const recorded = drive(points);
  recorded.take(at(100 * (points - 1) + metres, 10 * (points - 1) + seconds));
  expect(recorded.points.length - points).toBe(Number(taken));
});

test("what the phone has not measured comes from the way driven", () => {
  const recorded = drive(1);
  recorded.take(at(100, 10));
  recorded.take(at(50, 20, { speed: 7, heading: 170 }));
  expect(recorded.points.map(({ heading, speed }) => [heading, speed && Math.round(speed)])).toEqual([
    [null, null],
    [0, 10],
    [170, 7],
  ]);
  expect(recorded.distance).toBeCloseTo(150, 0);
});

test("after the phone's clock was put back, the newest point stays the last", () => {
  const recorded = drive(3);
  recorded.take(at(300, 5));
  expect(recorded.points.map(({ timestamp }) => Number(timestamp) / 1000)).toEqual([0, 10, 5, 20]);
});

test("a part has all that the server has not got, and stays when it doesn't arrive", () => {
  const recorded = drive(3);
  const textOf = (pack = recorded.pack()) => pack.part.packedPoints?.split("#").length ?? 0;
  const first = recorded.pack();
  recorded.take(at(300, 30));
  expect([textOf(first), textOf()]).toEqual([3, 4]);
  first.markAsSent();
  expect(textOf()).toBe(1);
  expect(first.part).toMatchObject({
    linePoints: null,
    attachedEvents: null,
    totalTime: "20",
    deptName: "Varnholt交警",
  });
  expect(Number(first.part.distance)).toBeCloseTo(200, 0);
});

test.each([
  { metres: 50, seconds: 5, accuracy: 20, fits: true },
  { metres: 50, seconds: 5, accuracy: 101, fits: false },
  { metres: 9, seconds: 29, accuracy: 20, fits: false },
  { metres: 9, seconds: 30, accuracy: 20, fits: true },
  { metres: 230, seconds: 5, accuracy: 20, fits: true },
  { metres: 250, seconds: 5, accuracy: 20, fits: false },
])("$metres m and $seconds s behind the end, known to $accuracy m: $fits", ({ metres, seconds, accuracy, fits }) => {
  expect(isLastPoint(at(0, 0), at(metres, seconds, { accuracy }))).toBe(fits);
});

test("a position of the same second says nothing about the one before", () => {
  expect([
    isReachable(at(0, 0), at(1, 0.9)),
    isReachable(at(0, 0), at(79, 1)),
    isReachable(at(0, 0), at(81, 1)),
  ]).toEqual([false, true, false]);
});
