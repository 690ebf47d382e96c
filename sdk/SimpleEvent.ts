/** Something that happens and that others want to hear of: a change of place, a login, a finished payment. */
export class SimpleEvent<T = void> {
  private handlers: ((value: T) => void)[] = [];

  /** Adds a handler and answers how to remove it. Handlers run in the order in which they were added. */
  on(handler: (value: T) => void) {
    const entry = (value: T) => handler(value);
    this.handlers = [...this.handlers, entry];
    return () => {
      this.handlers = this.handlers.filter((other) => other !== entry);
    };
  }

  /** Runs every handler, also after one has failed; the failures are raised together at the end. */
  fire(value: T) {
    const failures: unknown[] = [];
    for (const handler of this.handlers) {
      try {
        handler(value);
      } catch (failure) {
        failures.push(failure);
      }
    }
    raise(failures);
  }
}

/** Raises what was caught on the way: one failure as it is, several as one. */
export function raise(failures: unknown[]) {
  if (failures.length > 1) throw new AggregateError(failures, failures.map(String).join("; "));
  if (failures.length === 1) throw failures[0];
}
