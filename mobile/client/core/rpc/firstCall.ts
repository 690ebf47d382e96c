// A returning user's start begins with the question who he is. The app leaves that call in the phone's storage, without
// anything that tells of him, and the next start page sends it (`startPageCall`) while the app's code is still on its way.
import type { UnsignedCall } from "./postCall";

declare global {
  /** What the start page has sent, as it lay in the storage. */
  var startPageCall: { text: string; answer: Promise<Response | undefined>; end: AbortController } | undefined;
}

export const storageKey = "FirstCall.{}";

let text = "";

/**
 * The answer that the start page has asked for: once, and only if the app would ask the same, which changes with every
 * update. Without one the app has to ask itself.
 */
export function takeAnswer(call: UnsignedCall, { signal }: AbortController) {
  text = JSON.stringify(call);
  const sent = globalThis.startPageCall;
  globalThis.startPageCall = undefined;
  if (sent?.text !== text) return;
  signal.addEventListener("abort", () => sent.end.abort());
  return sent.answer;
}

/** What the start page was told and nobody has taken is old from now on. Who was found is looked for at the next start, too. */
export function endStart(isUserFound: boolean) {
  globalThis.startPageCall = undefined;
  try {
    if (isUserFound) localStorage.setItem(storageKey, text);
  } catch {
    // Then the app asks
  }
}

/** The next start won't ask for this user: he has gone, or has a lock. */
export function remove() {
  try {
    localStorage.removeItem(storageKey);
  } catch {
    // Then there is none
  }
}
