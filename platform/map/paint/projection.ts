// Positions in pixels of the whole world, as web maps count them.
import type { Position } from "../city/city";

export const TILE = 256;

const worldSize = (zoom: number) => TILE * 2 ** zoom;

/**
 * Pixel 0 lies at longitude -180 and about 85.05° north, and y grows southwards: at zoom 0, [0, 0]
 * gives [128, 128]. At the poles y is infinite.
 */
export function project([lng, lat]: Position, zoom: number): [x: number, y: number] {
  const sine = Math.sin((lat * Math.PI) / 180);
  return [
    (lng / 360 + 0.5) * worldSize(zoom),
    (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * worldSize(zoom),
  ];
}

/**
 * Undoes `project`, given the same zoom.
 */
export function unproject([x, y]: [x: number, y: number], zoom: number): Position {
  const north = Math.atan(Math.sinh(Math.PI * (1 - (2 * y) / worldSize(zoom))));
  return [(x / worldSize(zoom) - 0.5) * 360, (north * 180) / Math.PI];
}
