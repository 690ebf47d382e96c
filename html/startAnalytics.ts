import { analytics } from "../settings.json";

declare global {
  /** Commands for the web-analytics service. Its script takes over what waits here. */
  var _hmt: { push(command: string[]): void } | undefined;
}

/** Counts the visits of a page under the site's id, if there is a service. */
export function startAnalytics(siteId: string) {
  globalThis._hmt ??= [];
  if (!analytics.script) return;
  const script = document.createElement("script");
  script.async = true;
  script.src = analytics.script + siteId;
  document.head.append(script);
}
