import { expect, test, vi } from "vitest";

type Answer = { accuracy: number } | { code: number };
let answers: Answer[] = [];

vi.useFakeTimers();
vi.stubGlobal("JsProxy", { gpsCoorType: () => "bd09ll" });
vi.stubGlobal("phoneBridge", {
  geolocation: () => ({
    getCurrentPosition(success: (position: unknown) => void, failure: (error: unknown) => void) {
      const answer = answers.shift();
      if (answer && "code" in answer) failure(answer);
      else if (answer) success({ coords: answer });
    },
  }),
});
const { findPosition, untilExact } = await import("./findPosition");

const timeout = { code: 3 };
const refusal = { code: 1 };
const rough = { accuracy: 150 };
const exact = { accuracy: 20 };

test.each([
  { name: "the first that fits", given: [exact, exact], seconds: 0, found: [20], left: 1 },
  { name: "one try a second until it fits", given: [rough, timeout, exact, exact], seconds: 2, found: [20], left: 1 },
  { name: "not more than one a second", given: [rough, timeout, exact], seconds: 1, found: [], left: 1 },
  { name: "none after a refusal", given: [rough, refusal, exact], seconds: 9, found: [], left: 1 },
])("$name", async ({ given, seconds, found, left }) => {
  answers = [...given];
  const onFound = vi.fn();
  findPosition(({ accuracy }) => onFound(accuracy), untilExact);
  await vi.advanceTimersByTimeAsync(seconds * 1000);
  expect(onFound.mock.calls.flat()).toEqual(found);
  expect(answers).toHaveLength(left);
  vi.clearAllTimers();
});
