// Counts taps and page views through a hidden page of the statistics host. Nothing waits for it, and what it misses is
// lost. "_" separates the parts of a message.
import { statisticsPageUrl } from "./MobileConstants";

declare global {
  /** The hidden page, once it has loaded. */
  var _baidutj: Window | null | undefined;
}

export function openFrame() {
  if (globalThis._baidutj) return;
  const frame = document.createElement("iframe");
  frame.src = statisticsPageUrl;
  frame.width = frame.height = "1";
  frame.ariaHidden = "true";
  frame.tabIndex = -1;
  frame.style.cssText = "position: absolute; border: none";
  frame.onload = () => {
    globalThis._baidutj = frame.contentWindow;
  };
  document.body.append(frame);
}

export const trackEvent = (category: string, action: string, label: string) =>
  post(`trackEvent_${category}_${action}_${label.replace("_", "-")}`);

/** Counts a screen by the class name of its place and its own name. */
export const trackPageview = (page: string, view: string) => post(`trackPageview_${page}_${view}`);

function post(message: string) {
  try {
    globalThis._baidutj?.postMessage(message, new URL(statisticsPageUrl).origin);
  } catch {
    // Not worth troubling the user
  }
}
