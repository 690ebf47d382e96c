// Hands the app's usage statistics on to the web-analytics service. The app keeps this page in a hidden frame and sends
// it messages: texts whose parts are joined by "_".
import { analytics } from "../settings.json";
import { startAnalytics } from "./startAnalytics";

startAnalytics(analytics.relaySiteId);

const origins: string[] = analytics.relayOrigins;

addEventListener("message", ({ source, origin, data }) => {
  if (source === parent && (origins.length === 0 || origins.includes(origin))) receiveData(String(data));
});

function receiveData(data: string) {
  const [kind, first = "", second = "", third = ""] = data.split("_");
  if (kind === "trackPageview") globalThis._hmt?.push(["_trackPageview", `/virtual/${first}/${second}`]);
  else if (kind === "trackEvent") globalThis._hmt?.push(["_trackEvent", first, second, third]);
  else return;
  console.log(`${kind}:${data}`);
}
