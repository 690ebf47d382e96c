import { afterAll, expect, test, vi } from "vitest";
import { elapsed, setAway } from "./elapsed";

vi.useFakeTimers();
afterAll(() => void vi.useRealTimers());

const HOUR = 3_600_000;

/** The phone's clock alone moves: it is put right, or the phone sleeps. */
const moveClock = (ms: number) => vi.setSystemTime(Date.now() + ms);

test.each([
  { name: "nobody touches the clock", away: false, clock: 0, passed: 1000 },
  { name: "the clock is put forward", away: false, clock: HOUR, passed: 1000 },
  { name: "the clock is put back", away: false, clock: -HOUR, passed: 1000 },
  { name: "the phone sleeps", away: true, clock: HOUR, passed: HOUR + 1000 },
  { name: "the clock is put back in the background", away: true, clock: -HOUR, passed: 1000 },
])("while $name, $passed ms pass", ({ away, clock, passed }) => {
  const before = elapsed();
  setAway(away);
  moveClock(clock);
  vi.advanceTimersByTime(1000);
  setAway(false);
  expect(elapsed() - before).toBe(passed);
});
