import type { Point } from "./Point";

/** A part of the map: what lies between two corners. */
export class Bounds {
  readonly southWest: Point;
  readonly northEast: Point;

  constructor(southWest: Point, northEast: Point) {
    this.southWest = southWest;
    this.northEast = northEast;
  }

  contains({ lng, lat }: Point) {
    return (
      lng >= this.southWest.lng && lng <= this.northEast.lng && lat >= this.southWest.lat && lat <= this.northEast.lat
    );
  }
}
