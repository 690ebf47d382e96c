import { DomUtil, type LatLng, type Map as LeafletMap, type Point as Pixel } from "leaflet";
import type { Polyline } from "./Polyline";
import { ask } from "./service";

const AROUND = 0.5; // of the window, painted beyond each of its edges

/** A line at zoom 0. */
interface Measured {
  /** x and y by turns. */
  points: Float64Array;
  west: number;
  east: number;
  north: number;
  south: number;
}

/** All lines of a map. The map service paints them on one canvas, which moves with the map. */
export class LineCanvas {
  private readonly map: LeafletMap;
  private readonly canvas = document.createElement("canvas");
  private readonly lines = new Set<Polyline>();
  private readonly measured = new WeakMap<Polyline, Measured>();
  /** The part of the map that the canvas shows. */
  private painted: { corner: LatLng; size: Pixel; zoom: number } | undefined;
  private isPainting = false;
  private isOutdated = false;

  constructor(map: LeafletMap) {
    this.map = map;
    this.canvas.className = "leaflet-zoom-animated";
    map.getPane("overlayPane")?.append(this.canvas);
    map.on("moveend", () => this.paint());
    map.on("move", () => {
      if (!this.reachesEdges()) this.paint();
    });
  }

  add(line: Polyline) {
    if (this.lines.has(line)) return;
    this.lines.add(line);
    this.paint();
  }

  remove(line: Polyline) {
    if (this.lines.delete(line)) this.paint();
  }

  clear() {
    for (const line of this.lines) this.remove(line);
  }

  /** Puts the canvas where its corner lies, stretched while the zoom changes. */
  place(pixelOf: (corner: LatLng) => Pixel, zoom: number) {
    if (!this.painted) return;
    const { corner, zoom: from } = this.painted;
    DomUtil.setTransform(this.canvas, pixelOf(corner), this.map.getZoomScale(zoom, from));
  }

  private reachesEdges() {
    if (!this.painted) return true;
    const { corner, size, zoom } = this.painted;
    const start = this.map.latLngToContainerPoint(corner);
    const end = start.add(size.multiplyBy(this.map.getZoomScale(this.map.getZoom(), zoom)));
    const window = this.map.getSize();
    return start.x <= 0 && start.y <= 0 && end.x >= window.x && end.y >= window.y;
  }

  /** A line's pixels on the canvas, x and y by turns; none when it doesn't touch it. */
  private pixelsOf(line: Polyline, start: Pixel, size: Pixel, zoom: number) {
    const { points, west, east, north, south } = this.projected(line);
    const scale = this.map.getZoomScale(zoom, 0);
    const reach = line.look.weight / 2;
    const isBeside =
      east * scale - start.x < -reach ||
      west * scale - start.x > size.x + reach ||
      south * scale - start.y < -reach ||
      north * scale - start.y > size.y + reach;
    if (isBeside) return;
    return points.map((place, i) => place * scale - (i % 2 ? start.y : start.x));
  }

  /** Each line is measured once for all zooms. */
  private projected(line: Polyline): Measured {
    const known = this.measured.get(line);
    if (known) return known;
    const places = line.path.map((point) => this.map.project(point, 0));
    const [xs, ys] = [places.map(({ x }) => x), places.map(({ y }) => y)];
    const measured = {
      points: Float64Array.from(places.flatMap(({ x, y }) => [x, y])),
      west: Math.min(...xs),
      east: Math.max(...xs),
      north: Math.min(...ys),
      south: Math.max(...ys),
    };
    this.measured.set(line, measured);
    return measured;
  }

  /** Paints anew, and once more if something changes meanwhile. */
  private async paint() {
    this.isOutdated = true;
    if (this.isPainting) return;
    this.isPainting = true;
    try {
      await undefined; // whoever adds one line adds more
      while (this.isOutdated) {
        this.isOutdated = false;
        await this.paintOnce();
      }
    } finally {
      this.isPainting = false;
    }
  }

  private async paintOnce() {
    const { canvas, lines, map } = this;
    if (!lines.size && !this.painted) return;
    const zoom = map.getZoom();
    const window = map.getSize();
    const corner = map.containerPointToLatLng(window.multiplyBy(-AROUND).round());
    const start = map.project(corner, zoom);
    const size = window.multiplyBy(1 + 2 * AROUND).round();
    const shapes = [...lines]
      .sort((a, b) => a.look.zIndex - b.look.zIndex)
      .flatMap((line) => {
        const points = this.pixelsOf(line, start, size, zoom);
        return points ? { ...line.look, points } : [];
      });
    const picture = lines.size ? await ask("paintLines", shapes, size, Math.min(devicePixelRatio, 2)) : null;
    canvas.getContext("bitmaprenderer")?.transferFromImageBitmap(picture);
    canvas.style.width = `${size.x}px`;
    canvas.style.height = `${size.y}px`;
    this.painted = picture ? { corner, size, zoom } : undefined;
    this.place((place) => map.latLngToLayerPoint(place), map.getZoom());
  }
}
