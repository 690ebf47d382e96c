import type { Point } from "./Point";

type Pixel = readonly [x: number, y: number];

interface Options {
  /** The pixel of the element, from its upper left corner, that lies on the point. */
  anchor?: Pixel;
  zIndex?: number;
  /** Marks lie above all else; "names" above the map's own, "lines" below these. */
  among?: "marks" | "names" | "lines";
}

/** An element that stays at its point of the map. */
export class Overlay {
  readonly element: HTMLElement;
  readonly among: NonNullable<Options["among"]>;
  private point: Point;
  private place: Pixel = [0, 0];

  constructor(point: Point, element: HTMLElement, { anchor = [0, 0], zIndex, among = "marks" }: Options = {}) {
    this.point = point;
    this.element = element;
    this.among = among;
    element.classList.add("map-overlay");
    if (zIndex) element.style.zIndex = String(zIndex);
    this.setAnchor(anchor);
  }

  getPosition() {
    return this.point;
  }

  /** The map it is on has to be told: `CityMap.moveOverlay` does both. */
  setPosition(point: Point) {
    this.point = point;
  }

  /** Puts the element where its point now lies; the map calls it whenever the zoom changes. */
  draw(x: number, y: number) {
    this.place = [x, y];
    Object.assign(this.element.style, { left: `${x}px`, top: `${y}px`, translate: "none" });
  }

  /** Lets the element glide to where `draw` will put it. */
  glide(x: number, y: number) {
    this.element.style.translate = `${x - this.place[0]}px ${y - this.place[1]}px`;
  }

  protected setAnchor([x, y]: Pixel) {
    this.element.style.margin = `${-y}px 0 0 ${-x}px`;
  }
}
