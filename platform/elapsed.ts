// The app's stopwatch. The phone's clock can't be one: whoever puts it right would seem to have waited for hours, or to have
// come back from the future.

let total = 0;
let ticks = performance.now();
let clock = Date.now();
let isAway = false;

/** Milliseconds since the start. It never goes back, and goes on while the phone sleeps. */
export function elapsed() {
  const [newTicks, newClock] = [performance.now(), Date.now()];
  // Some phones stop the ticks while they sleep, which they do only in the background. Then the clock tells how long
  total += Math.max(newTicks - ticks, isAway ? newClock - clock : 0);
  [ticks, clock] = [newTicks, newClock];
  return total;
}

/** The app has gone to the background, or come back. */
export function setAway(away: boolean) {
  elapsed();
  isAway = away;
}
