import type { Point } from "./Point";

interface Look {
  color: string;
  weight?: number;
  opacity?: number;
  /** Among lines: the higher one covers the others. */
  zIndex?: number;
}

/** A line through several points of the map. */
export class Polyline {
  readonly path: readonly Point[];
  readonly look: Readonly<Required<Look>>;

  constructor(path: readonly Point[], { color, weight = 6, opacity = 1, zIndex = 0 }: Look) {
    this.path = path;
    this.look = { color, weight, opacity, zIndex };
  }
}
