// Calls are counted as they begin: of two answers, that tells which was asked for later.
let count = 0;
let running: number | undefined;

/** Gives a call its number, and answers how to run a step as its answer: `callNo` is that number then. */
export function numberCall() {
  const no = ++count;
  return (step: () => void) => {
    const before = running;
    running = no;
    try {
      step();
    } finally {
      running = before;
    }
  };
}

/** The number of the call whose answer is being taken; outside of all, the last one's. */
export const callNo = () => running ?? count;
