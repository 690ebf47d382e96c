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

  /** Whether the straight way between two points leads through here. */
  isCrossedBy(from: Point, to: Point) {
    // What is left of the way, as parts of it, once all that lies beyond a side is cut off
    let [start, end] = [0, 1];
    for (const axis of ["lng", "lat"] as const) {
      const way = to[axis] - from[axis];
      const sides = [this.southWest[axis], this.northEast[axis]].map((side) => side - from[axis]);
      if (way === 0) {
        if (Number(sides[0]) > 0 || Number(sides[1]) < 0) return false;
        continue;
      }
      const cuts = sides.map((side) => side / way);
      start = Math.max(start, Math.min(...cuts));
      end = Math.min(end, Math.max(...cuts));
    }
    return start <= end;
  }

  /** The same with as much again on every side. */
  widened() {
    const [{ lng: west, lat: south }, { lng: east, lat: north }] = [this.southWest, this.northEast];
    return new Bounds(
      { lng: 2 * west - east, lat: 2 * south - north },
      { lng: 2 * east - west, lat: 2 * north - south },
    );
  }
}
