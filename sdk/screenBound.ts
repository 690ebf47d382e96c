// Each answer belongs to the screen that has asked for it. If the user has left that screen when the answer comes, the answer
// is late. Its step still runs, so that what came is stored. But the user now looks at another screen, so the messages, changes
// of screen and calls that a late step begins are left out. This holds up to the step's first `await`.

/** `heard`: late, but its messages are shown wherever the user is by then. */
type Timing = "in time" | "late" | "heard";

/** Stands for the screen on the display. */
let screen = {};
/** That of the step which runs now. */
let timing: Timing = "in time";

/** Another screen is shown: from now on, all that the one before has asked for is late. */
export function changeScreen() {
  screen = {};
}

/** Whether the screen that began the running step has gone. */
export const isScreenGone = () => timing !== "in time";

/** Whether the messages, changes of screen and calls of the running step are left out. */
export const isSilent = () => timing === "late";

/**
 * Ties a step to the screen that is shown now: it is late as soon as another one is. A step that is bound within a late one is
 * late from the beginning. With `everywhere`, its messages are shown even then.
 */
export function bindToScreen<A extends unknown[]>(step: (...args: A) => void, { everywhere = false } = {}) {
  const begunOn = isScreenGone() ? undefined : screen;
  return (...args: A) => {
    const whenGone = everywhere ? "heard" : "late";
    run(screen === begunOn ? "in time" : whenGone, () => step(...args));
  };
}

/** For those who hear of an event: they are in time, also when a late step has fired it. */
export const runInTime = (step: () => void) => run("in time", step);

function run(as: Timing, step: () => void) {
  const before = timing;
  timing = as;
  try {
    step();
  } finally {
    timing = before;
  }
}
