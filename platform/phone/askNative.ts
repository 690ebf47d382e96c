// How the maker's native part is called. No call ever fails: where the part or one of its operations is missing, the default
// stands for it.
import type { NativePart } from "./NativePart";
import { isYes } from "./phone";

/** Asks the native part for something; the default also stands for an empty answer. */
export function ask<T, D>(question: (native: NativePart) => T, otherwise: D) {
  try {
    return question(globalThis.JsProxy as NativePart) ?? otherwise;
  } catch {
    return otherwise;
  }
}

/** Some native parts say yes and no in texts. */
export const askWhether = (question: (native: NativePart) => boolean, otherwise: boolean) =>
  isYes(ask(question, otherwise));

/** Has the native part do something, and answers whether it could. */
export const tell = (order: (native: NativePart) => void) =>
  ask((native) => {
    order(native);
    return true;
  }, false);
