import type { Point } from "./Point";

// 500 m to the north-east
const EAST = 0.003115;
const NORTH = 0.003598;

/** The map's coordinates lie beside those that a phone measures: 1 leads to the map's, -1 back to the phone's. */
export const shift = ({ lng, lat }: Point, way: 1 | -1): Point => ({ lng: lng + way * EAST, lat: lat + way * NORTH });
