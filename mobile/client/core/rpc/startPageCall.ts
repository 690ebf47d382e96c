// The build writes this into the start page, where it runs before the app is there.
import { storageKey } from "./firstCall";
import { postCall } from "./postCall";

try {
  const text = localStorage.getItem(storageKey);
  if (text) {
    const end = new AbortController();
    globalThis.startPageCall = { text, answer: postCall(JSON.parse(text), end).catch(() => undefined), end };
  }
} catch {
  // A phone that keeps nothing has left no call
}
