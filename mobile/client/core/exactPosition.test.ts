import { beforeEach, expect, test, vi } from "vitest";

let { wantExact, notePosition, exactPosition, lastPosition, isRough }: typeof import("./exactPosition") = {} as never;

beforeEach(async () => {
  vi.useFakeTimers();
  vi.resetModules();
  ({ wantExact, notePosition, exactPosition, lastPosition, isRough } = await import("./exactPosition"));
});

/** So many metres north of the start, known to so many. */
const at = (metres: number, accuracy = 20, values = {}) =>
  ({ longitude: 110, latitude: 30 + metres / 111_195, accuracy, speed: 0, timestamp: Date.now(), ...values }) as never;

const found = () => {
  const position = exactPosition();
  return position && Math.round((position.latitude - 30) * 111_195);
};

test.each([
  { name: "an exact one", told: [[0]], seconds: 0, place: 0 },
  { name: "not a rough one", told: [[0, 100]], seconds: 0, place: undefined },
  { name: "an exact one for a minute", told: [[0]], seconds: 60, place: 0 },
  { name: "no longer", told: [[0]], seconds: 61, place: undefined },
  { name: "the exact one, if the masts agree", told: [[0], [1900, 2000]], seconds: 5, place: 0 },
  { name: "not if they contradict it", told: [[0], [2100, 2000]], seconds: 5, place: undefined },
  { name: "nor later on", told: [[0], [2100, 2000], [1900, 2000]], seconds: 5, place: undefined },
  { name: "the next exact one", told: [[0], [2100, 2000], [300]], seconds: 0, place: 300 },
  { name: "not one that no car can have reached", told: [[0], [5000]], seconds: 0, place: undefined },
  { name: "but the one after it", told: [[0], [5000], [5010]], seconds: 0, place: 5010 },
  { name: "that of a driver for 100 m", told: [[0, 20, { speed: 20 }]], seconds: 4, place: 0 },
  { name: "and no further", told: [[0, 20, { speed: 20 }]], seconds: 6, place: undefined },
] as const)("others see $name", ({ told, seconds, place }) => {
  for (const [metres, accuracy, values] of told as readonly (readonly [number, number?, object?])[]) {
    vi.advanceTimersByTime(10_000);
    notePosition(at(metres, accuracy, values));
  }
  vi.advanceTimersByTime(seconds * 1000);
  expect(found()).toBe(place);
});

test.each([
  { name: "an old one after a sleep, and again", behind: [300, 300.5, 301], taken: [false, false, false] },
  { name: "the same again and again", behind: [20, 23, 26, 29, 32, 35], taken: Array(6).fill(false) },
  {
    name: "those of another clock, after ten seconds",
    behind: [3600, 3600, 3600, 3600, 3600],
    taken: [false, false, false, false, true],
  },
  { name: "those of a clock that is fast", behind: [-3600, -3600], taken: [true, true] },
  {
    name: "no old one after that clock was put right",
    behind: [3600, 3600, 3600, 3600, 3600, 0, 300],
    taken: [false, false, false, false, true, true, false],
  },
])("$name: taken $taken", ({ behind, taken }) => {
  notePosition(at(0));
  const answers = behind.map((seconds) => {
    vi.advanceTimersByTime(3000);
    return notePosition(at(0, 20, { timestamp: Date.now() - seconds * 1000 }));
  });
  expect(answers).toEqual(taken);
});

test("exact ones have the satellites' time, also where the phone's clock tells that of the others", () => {
  const answers = [0, 1, 2, 3, 4].map(() => {
    vi.advanceTimersByTime(3000);
    notePosition(at(0, 800));
    return notePosition(at(0, 20, { timestamp: Date.now() - 3_600_000 }));
  });
  expect(answers).toEqual([false, false, false, false, true]);
});

test("an old one is for its user, until there is a newer one", () => {
  const tell = (metres: number, secondsAgo: number) => {
    notePosition(at(metres, 20, { timestamp: Date.now() - secondsAgo * 1000 }));
    return [exactPosition(), lastPosition()].map((position) => position?.latitude);
  };
  const [old, newer] = [30 + 500 / 111_195, 30 + 900 / 111_195];
  expect(tell(500, 15)).toEqual([undefined, old]);
  expect(tell(900, 0)).toEqual([newer, newer]);
  expect(tell(500, 15)).toEqual([newer, newer]);
});

test("a phone that tells only rough ones for a quarter of a minute knows no other", () => {
  const tell = (accuracy: number) => {
    vi.advanceTimersByTime(8000);
    notePosition(at(0, accuracy));
    return isRough();
  };
  expect([2000, 2000, 2000, 20, 2000].map(tell)).toEqual([false, false, true, false, false]);
  wantExact();
  expect([2000, 2000].map(tell)).toEqual([false, true]);
});
