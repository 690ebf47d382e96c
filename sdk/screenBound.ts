// What a screen has begun belongs to it. An answer can find that it has gone: then the answer is still stored, but on the
// next screen nobody waits for it. What such a late step begins (a message, a way, a call) comes to nothing by itself.

type Standing = "here" | "gone" | "elsewhere";

/** Stands for the screen on the display. */
let screen = {};
let standing: Standing = "here";

/** A new screen stands there; what the one before has begun is late from now on. */
export function changeScreen() {
  screen = {};
}

/** Whether the step that runs answers a screen that has gone. */
export const isScreenGone = () => standing !== "here";

/** Whether it has nothing more to say there, because it was not begun for everywhere. */
export const isSilent = () => standing === "gone";

/**
 * Ties a step to the screen that stands there now; what a late step begins belongs to the one that has gone. One for
 * everywhere still speaks then.
 */
export function bindToScreen<A extends unknown[]>(step: (...args: A) => void, { everywhere = false } = {}) {
  const begunOn = isScreenGone() ? undefined : screen;
  return (...args: A) => {
    const late = everywhere ? "elsewhere" : "gone";
    run(screen === begunOn ? "here" : late, () => step(...args));
  };
}

/** Runs what isn't late itself, though a late step has brought it about: whoever hears of an event. */
export const runInTime = (step: () => void) => run("here", step);

function run(as: Standing, step: () => void) {
  const before = standing;
  standing = as;
  try {
    step();
  } finally {
    standing = before;
  }
}
