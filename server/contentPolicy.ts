import { createHash } from "node:crypto";
import settings from "../settings.json";
import { nowhere } from "./device/nowhere";

/** The origin of an address elsewhere; none for the app's own. */
const originOf = (address: string) => /^https?:\/\/[^/?#]+/.exec(address)?.[0] ?? "";

/**
 * What the app's page may load and run: its own scripts, those that stand in it, and those of the configured servers.
 * Pictures and videos may come from anywhere, for news and records name their addresses.
 */
export function contentPolicy(page: string, { addresses, analytics } = settings) {
  const inline = Array.from(page.matchAll(/<script(?![^>]*\ssrc=)[^>]*>(.*?)<\/script>/gs), ([, script = ""]) => {
    return `'sha256-${createHash("sha256").update(script).digest("base64")}'`;
  });
  const servers = [addresses.server, addresses.testServer].map(originOf);
  const [statistics, counter] = [addresses.statisticsPage, analytics.script].map(originOf);
  const rules = {
    "default-src": ["'self'"],
    "script-src": ["'self'", ...inline, counter],
    // Templates carry styles, and the phone's text size is one
    "style-src": ["'self'", "'unsafe-inline'"],
    "img-src": ["*", "data:", "blob:"],
    "media-src": ["*", "data:", "blob:"],
    "connect-src": ["'self'", "data:", "blob:", nowhere, ...servers, counter],
    "worker-src": ["'self'", "blob:"],
    "frame-src": ["'self'", ...servers, statistics],
    "object-src": ["'none'"],
    "base-uri": ["'none'"],
    "form-action": ["'self'"],
    // The device page
    "frame-ancestors": ["'self'"],
  };
  return Object.entries(rules)
    .map(([name, sources]) => [name, ...new Set(sources.filter(Boolean))].join(" "))
    .join("; ");
}
