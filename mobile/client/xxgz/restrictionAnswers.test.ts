import { afterAll, beforeEach, expect, test, vi } from "vitest";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { MemoryStorage } from "../core/store/MemoryStorage";
import { needAnswer } from "./restrictionAnswers";

const asked = vi.fn();
let answer: AsyncCallback<string[] | null>;

beforeEach(() => {
  vi.stubGlobal("localStorage", new MemoryStorage());
  vi.useFakeTimers({ now: new Date("2024-05-17T08:00:00+08:00") });
  asked.mockClear();
  vi.spyOn(MyRPC.getUserRemoteService(), "getVehicleLimitLine2").mockImplementation((day, city, callback) => {
    asked(day, city);
    answer = callback;
  });
});
afterAll(() => void vi.useRealTimers());

/** What the phone answers by itself. */
function ask(city: string, day: string) {
  const heard = vi.fn();
  needAnswer(city, day, { onSuccess: heard, onFailure: heard });
  return heard.mock.lastCall?.[0];
}

test("each day and city is asked about once a day", () => {
  for (const [city, day] of [
    ["A", "2024-05-17"],
    ["A", "2024-05-18"],
    ["B", "2024-05-17"],
  ] as const) {
    expect(ask(city, day)).toBeUndefined();
    answer.onSuccess([city, day]);
    expect(ask(city, day)).toEqual([city, day]);
  }
  expect(ask("A", "2024-05-17")).toEqual(["A", "2024-05-17"]);
  expect(asked).toHaveBeenCalledTimes(3);

  // What was told yesterday of today may have changed
  vi.setSystemTime(new Date("2024-05-18T00:00:00+08:00"));
  expect(ask("A", "2024-05-18")).toBeUndefined();
  answer.onSuccess(["new"]);
  expect([ask("A", "2024-05-18"), ask("A", "2024-05-17")]).toEqual([["new"], undefined]);
});

test("no answer is none to keep", () => {
  ask("A", "2024-05-17");
  answer.onSuccess(null);
  ask("A", "2024-05-17");
  answer.onFailure("offline");
  expect(ask("A", "2024-05-17")).toBeUndefined();
});
