import { expect, test } from "vitest";
import { LinePoint } from "../../shared/model/LinePoint";
import { Drive, isLastPoint } from "./Drive";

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
  recorded.take(at(50, 51)); // stands still
  expect(recorded.points.map(({ heading, speed }) => [heading, speed && Math.round(speed)])).toEqual([
    [null, null],
    [0, 10],
    [170, 7],
    [-1, 0],
  ]);
  expect(recorded.distance).toBeCloseTo(150, 0);
});

test.each([
  { name: "a red light, where its position drifts", ways: [-15, 12, -50, 5], every: 31, heading: 0 },
  { name: "a turn", ways: [-15, -45, -75], every: 5, heading: 180 },
  { name: "a turn in a jam", ways: [-30, -60, -90], every: 31, heading: 180 },
])("after $name, a car that came from the south heads to $heading", ({ ways, every, heading }) => {
  const recorded = drive(4);
  for (const [i, way] of ways.entries()) recorded.take(at(300 + way, 60 + every * i));
  expect(recorded.points).toHaveLength(4 + ways.length);
  expect(recorded.heading).toBe(heading);
});

test.each([
  { name: "a train", gap: 2, speed: 83, goesOn: true },
  { name: "a train after a minute without positions", gap: 60, speed: 83, goesOn: true },
  { name: "a car that seems to have been thrown 5 km away", gap: 2, metres: 5000, speed: 10, goesOn: false },
  { name: "a train after ten kilometres without positions", gap: 130, speed: 83, goesOn: false },
])("$name: the drive goes on: $goesOn", ({ gap, metres = 0, speed, goesOn }) => {
  const recorded = drive(4);
  const second = 30 + gap;
  const start = 300 + metres + speed * gap;
  const answers = Array.from({ length: 17 }, (_, i) => recorded.take(at(start + 2 * speed * i, second + 2 * i)));
  expect(answers.every(Boolean)).toBe(goesOn);
  // None of its way is missing
  expect(recorded.points).toHaveLength(goesOn ? 21 : 4);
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
