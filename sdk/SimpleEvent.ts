import { attempt } from "./failures";
import { runInTime } from "./screenBound";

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

  /** Runs every handler. One that fails is reported like any uncaught error, and stops neither the others nor the caller. */
  fire(value: T) {
    const steps = this.handlers.map((handler) => () => runInTime(() => handler(value)));
    for (const failure of attempt(steps)) {
      setTimeout(() => {
        throw failure;
      });
    }
  }
}
