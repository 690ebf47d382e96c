import { attempt, raise } from "./failures";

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
    raise(attempt(this.handlers.map((handler) => () => handler(value))));
  }
}
