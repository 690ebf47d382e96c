// The build writes this into the start page, where it runs before the app is there.
import { storageKey } from "./core/rpc/firstCall";
import { postCall } from "./core/rpc/postCall";

try {
  const text = localStorage.getItem(storageKey);
  if (text) {
    const end = new AbortController();
    globalThis.startPageCall = { text, answer: postCall(JSON.parse(text), end).catch(() => undefined), end };
  }
} catch {
  // A phone that keeps nothing has left no call
}

declare global {
  /** The app takes this from the page as soon as it runs. */
  var startAnew: (() => void) | undefined;
}

/**
 * When the app doesn't come, one of its files got lost, or came half and would be kept so by the browser. Once there is a line,
 * all of them are fetched anew, and the page starts again.
 */
globalThis.startAnew = () => {
  // Twice as long each time until the app runs, which some old browser may never be able to
  const pause = 2 * (history.state?.pause ?? 1000);
  history.replaceState({ ...history.state, pause }, "");
  const load = (file: HTMLScriptElement & HTMLLinkElement): Promise<unknown> =>
    new Promise((end) => setTimeout(end, pause))
      .then(() => fetch(file.src ?? file.href, { cache: "reload" }))
      .then((answer) => answer.blob())
      .catch(() => startAnew && load(file));
  // Without the first screen's, which the app itself can fetch anew
  const files = document.querySelectorAll<HTMLScriptElement & HTMLLinkElement>("[crossorigin]:not([as])");
  Promise.all(Array.from(files, load)).then(() => startAnew && location.reload());
};
addEventListener("load", () => startAnew?.());
// A file may also never come
setTimeout(() => startAnew?.(), 36_000);
