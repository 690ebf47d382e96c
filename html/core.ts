// What the pages have in common that any browser opens without the app: a map with its buttons, marks and notices.
import "../platform/olderBrowsers";
import "../mobile/client/resources/tokens.css";
import "../mobile/client/resources/kit/base.css";
import "../mobile/client/resources/kit/map.css";
import "./core.css";
import { html, nothing, render } from "lit-html";
import { defaultCenter } from "../mobile/client/core/MapApi";
import { OverlayLayer } from "../mobile/client/core/OverlayLayer";
import * as NavigationZoomControls from "../mobile/client/core/ui/NavigationZoomControls";
import { openInfoWindow } from "../mobile/client/core/ui/openInfoWindow";
import { toClock } from "../mobile/client/core/util/cityTime";
import { toOverlays } from "../mobile/client/location/LocationUtil";
import { picture } from "../mobile/client/resources/picture";
import { speedColor } from "../mobile/shared/SharedUtil";
import { CityMap } from "../platform/map/CityMap";
import type { Marker } from "../platform/map/Marker";
import { analytics } from "../settings.json";
import { startAnalytics } from "./startAnalytics";

const notice = document.createElement("p");
notice.role = "status";
notice.hidden = true;
document.body.append(notice);
let noticeEnd: ReturnType<typeof setTimeout> | undefined;

/** Shows a notice in place of the one before; without a time it stays. */
export function showNotice(text: string, { ms = 0, isLarge = false } = {}) {
  clearTimeout(noticeEnd);
  notice.className = `trip_notice ${isLarge ? "trip_notice_large" : ""}`;
  notice.textContent = text;
  notice.hidden = false;
  if (ms) noticeEnd = setTimeout(hideNotice, ms);
}

export function hideNotice() {
  clearTimeout(noticeEnd);
  notice.hidden = true;
}

/** What the page around this one lends it. There is nothing when it stands alone, or in a page of somebody else. */
export function findLent<T>(name: string) {
  try {
    return parent === window ? undefined : ((parent as unknown as Record<string, unknown>)[name] as T | undefined);
  } catch {
    return;
  }
}

/** The page's map. In a frame its buttons leave room for what the page around it shows there. */
export function openMap(isFramed: boolean) {
  document.body.classList.toggle("trip_framed", isFramed);
  const element = document.getElementById("allmap") as HTMLElement;
  const ground = document.createElement("div");
  ground.className = "ui-mapground";
  element.append(ground);
  const map = new CityMap(ground, defaultCenter);
  map.centerAndZoom(defaultCenter, 16);
  map.addScaleControl({ left: 10, bottom: 16 });
  const traffic = new Traffic(map);

  const kind = (name: string, isAerial: boolean) => html`
    <button type="button" aria-pressed=${ground.classList.contains("trip_aerial") === isAerial} @click=${() => {
      ground.classList.toggle("trip_aerial", isAerial);
      map.repaint();
      draw();
    }}>${name}</button>`;
  const draw = () => {
    const trafficButton = html`
      <button type="button" aria-pressed=${traffic.isShown} @click=${async () => {
        const done = traffic.toggle();
        draw();
        await done;
        draw();
      }}>
        <img src=${picture("images/mapcontrol/traffic.png")} width="24" height="24" alt="" /><span>路况</span>
      </button>`;
    render(
      html`
        ${ground}
        <div class="trip_kinds" role="group" aria-label="地图类型">${kind("地图", false)}${kind("混合", true)}</div>
        ${isFramed ? html`<div class="ui-maptools trip_traffic">${trafficButton}</div>` : nothing}
        <div class="ui-maptools">${isFramed ? nothing : trafficButton}${NavigationZoomControls.template(map)}</div>`,
      element,
    );
  };
  draw();
  startAnalytics(analytics.mapPagesSiteId);
  return map;
}

/** The speeds on the city's roads at this hour. They come with the first tap. */
class Traffic {
  isShown = false;
  private readonly overlays: OverlayLayer;

  constructor(map: CityMap) {
    this.overlays = new OverlayLayer(map);
  }

  async toggle() {
    this.isShown = !this.isShown;
    if (!this.isShown) return this.overlays.clear();
    try {
      const { speeds } = await import("../platform/map/city/speeds");
      if (!this.isShown) return;
      const clock = toClock(Date.now());
      const lines = speeds(clock.getUTCHours() + clock.getUTCMinutes() / 60).map(({ line, speed }) => ({
        path: line.map(([lng, lat]) => ({ lng, lat })),
        color: speedColor(speed),
      }));
      this.overlays.replace(toOverlays({ lines, arrows: [], signs: [] }, { minZoom: -1, weight: 4, zIndex: -1 }));
    } catch {
      this.isShown = false;
      showNotice("网络不给力，请稍后再试!", { ms: 3000 });
    }
  }
}

const BELOW = 60; // pixels from the middle of the map to the mark, so that there is room above it

/** A mark that tells something when it is tapped. */
export function addMarker(map: CityMap, marker: Marker, content: unknown) {
  marker.onClick(() => {
    const { lng, lat } = marker.getPosition();
    const { northEast, southWest } = map.getBounds();
    map.panTo({ lng, lat: lat + ((northEast.lat - southWest.lat) * BELOW) / innerHeight });
    openInfoWindow(map, marker, content);
  });
  map.addOverlay(marker);
}
