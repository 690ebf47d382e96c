import { DomEvent, Map as LeafletMap, latLng, latLngBounds } from "leaflet";
import "leaflet/dist/leaflet.css";
import { Bounds } from "./Bounds";
import { getPoint } from "./geocoder";
import { LineLayer } from "./LineLayer";
import logo from "./logo.svg";
import "./map.css";
import type { Overlay } from "./Overlay";
import { PictureLayer } from "./PictureLayer";
import type { Point } from "./Point";
import { Polyline } from "./Polyline";
import { ScaleControl } from "./ScaleControl";

/**
 * "tilesloaded": the picture is complete. Comes once at the start and after every move and zoom.
 * "panstart": `panTo` is about to move the map.
 */
export type MapEvent = "tilesloaded" | "dragend" | "panstart" | "zoomend" | "click";

/** Distances from the edges of the map. */
export type Corner = Partial<Record<"left" | "right" | "top" | "bottom", number>>;

const PANES = { marks: "markerPane", names: "shadowPane", lines: "overlayPane" };
const PICTURES = { keepBuffer: 1, updateWhenIdle: false, updateWhenZooming: false };

const toPoint = ({ lng, lat }: Point): Point => ({ lng, lat });

/** A map of the city, as large as its element. */
export class CityMap {
  private readonly leaflet: LeafletMap;
  private readonly pictures = [
    new PictureLayer("ground", PICTURES),
    new PictureLayer("names", { ...PICTURES, pane: "names" }),
  ];
  private readonly lines = new LineLayer();
  private readonly overlays = new Set<Overlay>();
  private readonly resizes: ResizeObserver;
  private readonly fingers = new Set<number>();
  private readonly end = new AbortController();

  constructor(element: HTMLElement, center: Point) {
    this.leaflet = new LeafletMap(element, {
      attributionControl: false,
      // Beyond the last zoom level the map would slip away from the fingers
      bounceAtZoomLimits: false,
      center,
      fadeAnimation: false,
      maxZoom: 18,
      minZoom: 5,
      trackResize: false,
      zoom: 12,
      zoomControl: false,
    });
    element.role = "region";
    element.ariaLabel = "地图";
    this.leaflet.createPane("names");
    this.keepOverlaysInPlace();
    this.keepTapsApart();
    element.addEventListener("pointerdown", () => this.atRest(), true);
    this.watchFingers(element);
    // The first picture waits until the element has its size, and the screen has said what it wants to show
    let started = false;
    this.resizes = new ResizeObserver(() => {
      this.leaflet.invalidateSize();
      if (started || !element.clientHeight) return;
      started = true;
      for (const layer of this.pictures) layer.addTo(this.leaflet);
      this.tellWhenComplete();
    });
    this.resizes.observe(element);
  }

  /** Whether a finger lies on the map: then it moves the map, and nothing else should. */
  get isHeld() {
    return this.fingers.size > 0;
  }

  getCenter() {
    return toPoint(this.leaflet.getCenter());
  }

  getZoom() {
    return this.leaflet.getZoom();
  }

  getBounds() {
    const bounds = this.leaflet.getBounds();
    return new Bounds(toPoint(bounds.getSouthWest()), toPoint(bounds.getNorthEast()));
  }

  centerAndZoom(point: Point, zoom: number) {
    this.atRest().setView(point, zoom, { animate: false });
  }

  setCenter(point: Point) {
    this.centerAndZoom(point, this.getZoom());
  }

  /** Shows the middle of a city, if the map knows it. */
  async setCurrentCity(name: string) {
    const point = await getPoint(name, name);
    if (point) this.centerAndZoom(point, 12);
  }

  /** Slides there when it is near enough. */
  panTo(point: Point) {
    this.atRest().fire("panstart").panTo(point);
  }

  /** Shows all the points, as near as possible. */
  setViewport(points: Point[]) {
    if (!points.length) return;
    const bounds = latLngBounds(points.map((point) => latLng(point)));
    this.atRest().fitBounds(bounds, { animate: false, maxZoom: 17, padding: [40, 40] });
  }

  zoomIn() {
    this.atRest().zoomIn();
  }

  zoomOut() {
    this.atRest().zoomOut();
  }

  setMinZoom(zoom: number) {
    // By itself the map would glide there, and come back from wherever it is sent meanwhile
    if (this.getZoom() < zoom) this.centerAndZoom(this.getCenter(), zoom);
    this.leaflet.setMinZoom(zoom);
  }

  /** Paints the city anew after the colours of its element have changed. */
  repaint() {
    for (const layer of this.pictures) layer.redraw();
  }

  disableDragging() {
    this.leaflet.dragging.disable();
  }

  addOverlay(overlay: Overlay | Polyline) {
    if (overlay instanceof Polyline) {
      if (this.lines.isEmpty) this.lines.addTo(this.leaflet);
      this.lines.addLine(overlay);
    } else if (!this.overlays.has(overlay)) {
      this.overlays.add(overlay);
      this.leaflet.getPane(PANES[overlay.among])?.append(overlay.element);
      this.moveOverlay(overlay, overlay.getPosition());
    }
  }

  moveOverlay(overlay: Overlay, point: Point) {
    overlay.setPosition(point);
    const { x, y } = this.leaflet.latLngToLayerPoint(point);
    overlay.draw(x, y);
  }

  removeOverlay(overlay: Overlay | Polyline) {
    if (overlay instanceof Polyline) this.lines.removeLine(overlay);
    else if (this.overlays.delete(overlay)) overlay.element.remove();
  }

  clearOverlays() {
    this.lines.clearLines();
    for (const overlay of this.overlays) this.removeOverlay(overlay);
  }

  /** Lays something over the map that stays at its place in the window. */
  addControl(element: HTMLElement, corner: Corner) {
    element.classList.add("map-control");
    for (const [side, distance] of Object.entries(corner)) element.style.setProperty(side, `${distance}px`);
    DomEvent.disableClickPropagation(element);
    this.leaflet.getContainer().append(element);
  }

  addScaleControl(corner: Corner) {
    this.addControl(new ScaleControl(this).element, corner);
  }

  /** The mark of who made the map, so many pixels above the lower edge. */
  addProviderLogo(bottom: number) {
    const image = new Image(68, 25);
    image.src = logo;
    image.alt = "霁江地图";
    this.addControl(image, { left: 5, bottom });
  }

  /** Answers how to stop listening. */
  on(event: MapEvent, handler: () => void) {
    const listener = () => {
      if (!this.end.signal.aborted) handler();
    };
    this.leaflet.on(event, listener);
    return () => {
      this.leaflet.off(event, listener);
    };
  }

  /** Ends the map's work. Its operations stay harmless: a late answer may still want to move it. */
  dispose() {
    this.end.abort();
    this.resizes.disconnect();
    this.leaflet.stop();
    for (const layer of [...this.pictures, this.lines]) layer.remove();
    for (const handler of ["dragging", "keyboard", "touchZoom", "boxZoom"] as const) this.leaflet[handler]?.disable();
    // Two fingers that lay still on the map have left listeners there
    DomEvent.off(document as never);
    this.leaflet.getContainer().replaceChildren();
  }

  /** The library's map. While it glides to another zoom it ignores fingers and calls, so the glide ends now. */
  private atRest() {
    const map = this.leaflet as LeafletMap & { _onZoomTransitionEnd(): void };
    map._onZoomTransitionEnd();
    return map;
  }

  private watchFingers(element: HTMLElement) {
    element.addEventListener("pointerdown", ({ pointerId }) => this.fingers.add(pointerId), true);
    for (const end of ["pointerup", "pointercancel"] as const)
      addEventListener(end, ({ pointerId }) => this.fingers.delete(pointerId), {
        capture: true,
        signal: this.end.signal,
      });
  }

  private keepOverlaysInPlace() {
    const map = this.leaflet;
    const toLayer = (point: Point) => map.latLngToLayerPoint(point);
    const place = (step: "glide" | "draw", pixelOf = toLayer) => {
      for (const overlay of this.overlays) {
        const { x, y } = pixelOf(overlay.getPosition());
        overlay[step](x, y);
      }
    };
    map.on("zoom", () => place("glide")); // costs less for every frame of a pinch
    map.on("zoomend viewreset", () => place("draw"));
    map.on("zoomanim", ({ center, zoom }) => {
      const start = map.project(center, zoom).subtract(map.getSize().divideBy(2));
      place("glide", (point) => map.containerPointToLayerPoint(map.project(point, zoom).subtract(start)));
    });
  }

  /** A drag that begins on a mark is no tap on it, and a tap on a mark is none on the map. */
  private keepTapsApart() {
    const marks = this.leaflet.getPane("markerPane");
    let dragged = false;
    this.leaflet.on("dragstart", () => {
      dragged = true;
    });
    this.leaflet.on("dragend", () =>
      setTimeout(() => {
        dragged = false;
      }),
    );
    marks?.addEventListener("click", (event) => dragged && event.stopPropagation(), true);
    marks?.addEventListener("click", (event) => event.stopPropagation());
  }

  private tellWhenComplete() {
    let moved = true;
    const check = () => {
      if (!moved || this.pictures.some((layer) => layer.isLoading())) return;
      moved = false;
      this.leaflet.fire("tilesloaded");
    };
    for (const layer of this.pictures) layer.on("load", check);
    this.leaflet.on("moveend", () => {
      moved = true;
      check();
    });
  }
}
