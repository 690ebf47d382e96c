import type { Bounds } from "../../../platform/map/Bounds";
import { type CityMap, type Overlay, Polyline } from "./MapApi";

/** The same name stands for the same thing at the same place. */
export interface NamedOverlay {
  name: string;
  minZoom: number;
  create: () => Overlay | Polyline;
}

/** Keeps things for a map; each is on it only while it is in view and the zoom is near enough. */
export class OverlayLayer {
  private readonly map: CityMap;
  private readonly minZooms = new Map<Overlay | Polyline, number>();
  private readonly named = new Map<string, Overlay | Polyline>();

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
    this.named.clear();
  }

  /** Shows these in place of all that was shown so before. What has kept its name stays untouched, so it can't flicker. */
  replace(things: readonly NamedOverlay[]) {
    const names = new Set(things.map(({ name }) => name));
    for (const [name, overlay] of this.named) {
      if (names.has(name)) continue;
      this.removeOverlay(overlay);
      this.named.delete(name);
    }
    for (const { name, minZoom, create } of things) {
      if (this.named.has(name)) continue;
      const overlay = create();
      this.named.set(name, overlay);
      this.addOverlay(minZoom, overlay);
    }
  }

  /** What `replace` shows under this name. */
  find(name: string) {
    return this.named.get(name);
  }

  private decide(overlay: Overlay | Polyline, bounds = this.map.getBounds()) {
    const isNear = this.map.getZoom() >= (this.minZooms.get(overlay) ?? -1);
    // Lines reach further, so that a finger that drags the map finds them there
    const reach = overlay instanceof Polyline ? bounds.widened() : bounds;
    if (isNear && isInViewport(overlay, reach)) this.map.addOverlay(overlay);
    else this.map.removeOverlay(overlay);
  }
}

/** A line is in view when any part of it is. */
export const isInViewport = (overlay: Overlay | Polyline, bounds: Bounds) =>
  overlay instanceof Polyline
    ? overlay.path.some((point, i) => bounds.isCrossedBy(overlay.path[i - 1] ?? point, point))
    : bounds.contains(overlay.getPosition());
