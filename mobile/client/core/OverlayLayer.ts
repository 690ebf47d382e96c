import type { Bounds } from "../../../platform/map/Bounds";
import { type CityMap, type Overlay, Polyline } from "./MapApi";

/** Keeps things for a map; each is on it only while it is in view and the zoom is near enough. */
export class OverlayLayer {
  private readonly map: CityMap;
  private readonly minZooms = new Map<Overlay | Polyline, number>();

  constructor(map: CityMap) {
    this.map = map;
    map.on("tilesloaded", () => {
      const bounds = map.getBounds();
      for (const overlay of this.minZooms.keys()) this.decide(overlay, bounds);
    });
  }

  /** A minimum zoom of -1 means every zoom. */
  addOverlay(minZoom: number, overlay: Overlay | Polyline) {
    this.minZooms.set(overlay, minZoom);
    this.decide(overlay);
  }

  removeOverlay(overlay: Overlay | Polyline) {
    this.minZooms.delete(overlay);
    this.map.removeOverlay(overlay);
  }

  clear() {
    for (const overlay of [...this.minZooms.keys()]) this.removeOverlay(overlay);
  }

  private decide(overlay: Overlay | Polyline, bounds = this.map.getBounds()) {
    const isNear = this.map.getZoom() >= (this.minZooms.get(overlay) ?? -1);
    if (isNear && isInViewport(overlay, bounds)) this.map.addOverlay(overlay);
    else this.map.removeOverlay(overlay);
  }
}

/** A line is in view when one of its points is. */
export function isInViewport(overlay: Overlay | Polyline, bounds: Bounds) {
  const points = overlay instanceof Polyline ? overlay.path : [overlay.getPosition()];
  return points.some((point) => bounds.contains(point));
}
