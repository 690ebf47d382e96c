/*
 * Tests how a drive is cut into runs, drawn as lines, signs and arrows, and turned into texts and
 * back. `drive` and `runsAt` build the input from metres and seconds, so expected speeds can be
 * worked out by hand.
 */
import { expect, test } from "vitest";
import { cutIntoRuns, drawDrive } from "./driveDrawing";
import { packRoad, unpackRoad } from "./roadDrawing";

const METRE = 1 / 111_195; // of latitude, in degrees

/** A drive to the north: how many metres in how many seconds, from point to point. */
function drive(...ways: [metres: number, seconds: number][]) {
  // The starting fix comes first, so n ways give n + 1 points.
  const fixes = [{ longitude: 110, latitude: 30, timestamp: new Date(0) }];
  for (const [metres, seconds] of ways) {
    const { latitude, timestamp } = fixes.at(-1) as (typeof fixes)[number];
    fixes.push({
      longitude: 110,
      latitude: latitude + metres * METRE,
      timestamp: new Date(Number(timestamp) + seconds * 1000),
    });
  }
  return fixes;
}

/** So many runs of 180 m, each at its speed. */
const runsAt = (...speeds: number[]) =>
  drive(...speeds.flatMap((speed): [number, number][] => Array(2).fill([90, 90 / (speed / 3.6)])));

// Speeds are in km/h over a whole run: 180 m in 20 s is 9 m/s, or 32.4. In the last row the 60 s
// of rest don't count, as 100 m in 20 s gives 18, yet the resting point stays in the path.
test.each<[string, [number, number][], [points: number, speed: number][]]>([
  ["nothing", [], []],
  ["one short way", [[150, 30]], [[2, 18]]],
  ["two points in one second", [[150, 0.5]], [[2, 0]]],
  // biome-ignore format: a run a line
  ["runs of nearly 200 m", [[90, 10], [90, 10], [90, 20], [90, 20], [90, 30]], [[3, 32.4], [3, 16.2], [2, 10.8]]],
  // biome-ignore format: a run a line
  ["a jump after a short run", [[120, 24], [250, 10], [100, 36]], [[2, 18], [2, 90], [2, 10]]],
  ["a jump at the start", [[250, 10]], [[2, 90]]],
  // biome-ignore format: a run a line
  ["a rest before the start", [[0, 60], [100, 20]], [[3, 18]]],
])("%s", (_, ways, expected) => {
  // Rounding to one decimal hides the float error of converting metres to degrees.
  const runs = cutIntoRuns(drive(...ways)).map(({ path, speed }) => [path.length, Math.round(speed * 10) / 10]);
  expect(runs).toEqual(expected);
});

test.each<[string, number[], string[], string[]]>([
  ["one run has no sign", [10], ["#ff325e"], []],
  ["neighbours of one colour share a sign", [10, 12, 30], ["#ff325e", "#ff325e", "#a5d581"], ["11 #ff325e"]],
  ["each colour has its own", [5, 20], ["#e50000", "#ffb700"], ["5 #e50000", "20 #ffb700"]],
  ["free roads need none", [40, 50], ["#a5d581", "#a5d581"], []],
])("%s", (_, speeds, colors, signs) => {
  const drawing = drawDrive(runsAt(...speeds));
  expect(drawing.lines.map(({ color }) => color)).toEqual(colors);
  expect(drawing.signs.map(({ text, color }) => `${text} ${color}`)).toEqual(signs);
});

test("every third run shows the direction", () => {
  const { arrows } = drawDrive(runsAt(40, 40, 40, 40, 40, 40, 40));
  expect(arrows).toHaveLength(2);
  // The third run spans 360 to 540 m; its second way starts at 450 m and has its middle at 495 m.
  expect(arrows[0]).toMatchObject({ angle: 0, point: { lat: expect.closeTo(30 + 495 * METRE, 6) } });
});

test("a road comes back from its texts", () => {
  const road = drawDrive(runsAt(10, 12, 30));
  const texts = packRoad(road);
  // Comparing texts instead of roads tolerates precision lost in the first packing.
  expect(packRoad(unpackRoad(texts))).toEqual(texts);
  expect(unpackRoad(texts).lines).toHaveLength(road.lines.length);
});

test("what can't be read of a road takes nothing else along", () => {
  const road = unpackRoad({
    roadLinePart: "110|30,110|31,#e50000~110|30,#e50000~110|30,north,111|30,#e50000~~110|30,110.5|31,red",
    arrow: "110|30,up~110|30,90",
    speed: "110|30,7~110|30,7,red",
  });
  // One unreadable point, "north", drops its whole line, as does having a single point; the colour
  // itself isn't checked, so "red" passes.
  expect(road.lines.map(({ color }) => color)).toEqual(["#e50000", "red"]);
  expect([road.arrows.length, road.signs.length]).toEqual([1, 1]);
  expect(unpackRoad({ roadLinePart: null, arrow: " ", speed: "" })).toEqual({ lines: [], arrows: [], signs: [] });
});
