import { expect, test, vi } from "vitest";

type Answer = { accuracy: number } | { code: number };

vi.useFakeTimers();
vi.stubGlobal("JsProxy", { gpsCoorType: () => "bd09ll" });
let answers: Answer[] = [];
let watches = 0;
vi.stubGlobal("phoneBridge", {
  geolocation: () => ({
    watchPosition(success: (position: unknown) => void, failure: (error: unknown) => void) {
      watches++;
      return setInterval(() => {
        const answer = answers.shift();
        if (answer && "code" in answer) failure(answer);
        else if (answer) success({ coords: { longitude: 110, latitude: 30, ...answer }, timestamp: Date.now() });
      }, 1000);
    },
    clearWatch: (id: number) => clearInterval(id),
  }),
});

const timeout = { code: 3 };
const refusal = { code: 1 };
const coarse = { accuracy: 150 };
const exact = { accuracy: 20 };

test.each([
  {
    name: "the first that is exact",
    given: [coarse, timeout, exact, exact],
    found: [20],
    problems: [3],
    left: 1,
    asked: 1,
  },
  {
    name: "also when the user allows it only later",
    given: [refusal, exact],
    found: [20],
    problems: [1],
    left: 0,
    asked: 2,
  },
  { name: "none, and why", given: Array(17).fill(coarse), found: [], problems: [4], left: 0, asked: 1 },
])("$name", async ({ given, found, problems, left, asked }) => {
  vi.resetModules();
  const { findExactPosition } = await import("./findPosition");
  answers = [...given];
  watches = 0;
  const [onFound, onFailure] = [vi.fn(), vi.fn()];
  const stop = findExactPosition(({ accuracy }) => onFound(accuracy), onFailure);
  await vi.advanceTimersByTimeAsync(17_000);
  stop();
  expect(onFound.mock.calls.flat()).toEqual(found);
  expect(onFailure.mock.calls.flat()).toEqual(problems);
  expect([answers.length, watches]).toEqual([left, asked]);
});
