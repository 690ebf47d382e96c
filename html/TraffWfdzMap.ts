// Where a traffic violation happened, for a page that embeds this one.
import { html } from "lit-html";
import { picture } from "../mobile/client/resources/picture";
import { Marker } from "../platform/map/Marker";
import { ask } from "../platform/map/service";
import { edition } from "../settings.json";
import { addMarker, findLent, hideNotice, openMap, showNotice } from "./core";

interface Lender {
  /** Calls back with the city, the address in it, a title, and what there is to say, with its formatting. */
  loadMap(options: { callback: typeof doGeocoder }): void;
}

const lender = findLent<Lender>("traffwdfzMap");
const map = openMap(lender !== undefined);
showNotice("地图加载中", { isLarge: true });
const tooLate = setTimeout(() => showNotice("无法定位到违法地址.", { ms: 2000, isLarge: true }), 30_000);
if (lender) lender.loadMap({ callback: doGeocoder });
else doGeocoder(edition.cityName, "滨江东路105号", "模拟", "模拟信息");

async function doGeocoder(city: string, wfdd: string, title: string, info: string) {
  // Nobody waits for the cleaner but those who show a violation
  const [point, { cleanHtml }] = await Promise.all([
    ask("findPoint", wfdd, city),
    import("../mobile/client/core/ui/cleanHtml"),
  ]);
  clearTimeout(tooLate);
  hideNotice();
  if (!point) return;
  map.clearOverlays();
  map.centerAndZoom(point, 16);
  const icon = { url: picture("images/marker/wf.png"), size: [33, 35], anchor: [33, 35] } as const;
  addMarker(map, new Marker(point, icon, title), html`<b>${title}</b><div class="ui-article">${cleanHtml(info)}</div>`);
}
