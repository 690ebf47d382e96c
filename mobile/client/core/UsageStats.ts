// Counts taps and page views through a hidden page of the statistics host. Nothing waits for it, and what it misses is
// lost. "_" separates the parts of a message.

declare global {
  /** The hidden page, once it has loaded. */
  var _baidutj: Window | null | undefined;
}

/** The app's first picture doesn't wait for the settings. */
const findPage = async () => (await import("./MobileConstants")).statisticsPageUrl;

export async function openFrame() {
  if (globalThis._baidutj) return;
  const frame = document.createElement("iframe");
  frame.src = await findPage();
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

async function post(message: string) {
  const page = globalThis._baidutj;
  if (!page) return;
  try {
    page.postMessage(message, new URL(await findPage()).origin);
  } catch {
    // Not worth troubling the user
  }
}
