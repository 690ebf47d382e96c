let last: Promise<unknown> = Promise.resolve();

/** For what takes a while: such work is done one at a time, and others are answered in between. */
export function takeTurn() {
  last = last.then(() => new Promise((resolve) => setImmediate(resolve)));
  return last;
}
