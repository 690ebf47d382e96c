import type { Point } from "./Point";

interface Look {
  color: string;
  /** In pixels; a function where it depends on the zoom. */
  weight?: number | ((zoom: number) => number);
  opacity?: number;
  /** Among lines: the higher one covers the others. */
  zIndex?: number;
  /** How it ends. */
  cap?: CanvasLineCap;
}

/** A line through several points of the map. */
export class Polyline {
  readonly path: readonly Point[];
  readonly look: Readonly<Required<Look>>;

  constructor(path: readonly Point[], { color, weight = 6, opacity = 1, zIndex = 0, cap = "butt" }: Look) {
    this.path = path;
    this.look = { color, weight, opacity, zIndex, cap };
  }

  weightAt(zoom: number) {
    const { weight } = this.look;
    return typeof weight === "number" ? weight : weight(zoom);
  }
}
