// Lines and distances on the city's ground, which is small enough to be flat.
import { city, type Position, type Street } from "./city";
import { MeasuredLine, type XY } from "./MeasuredLine";

const NORTH = 111195; // metres in a degree
const EAST = NORTH * Math.cos((city.center[1] * Math.PI) / 180);

/** Metres to the east and to the north of the city's centre. */
export const toMetres = ([lng, lat]: Position): XY => [(lng - city.center[0]) * EAST, (lat - city.center[1]) * NORTH];
export const toPosition = ([x, y]: XY): Position => [city.center[0] + x / EAST, city.center[1] + y / NORTH];

export const inMetres = (line: Position[]) => new MeasuredLine(line.map(toMetres));

export const same = (a: Position, b: Position) => a[0] === b[0] && a[1] === b[1];

/** The points, as texts, where streets meet. */
export function crossings(streets: Street[]) {
  const once = new Set<string>();
  const shared = new Set<string>();
  for (const point of streets.flatMap(({ line }) => line.map(String))) {
    if (once.has(point)) shared.add(point);
    else once.add(point);
  }
  return shared;
}

/** The line's place nearest to a position. */
export function nearest(position: Position, line: Position[]) {
  const [px, py] = toMetres(position);
  const { marks } = inMetres(line);
  const best = { far: Number.POSITIVE_INFINITY, along: 0, left: false, position };
  for (const [i, to] of line.slice(1).entries()) {
    const [[ax, ay], [bx, by]] = [toMetres(line[i] as Position), toMetres(to)];
    const [dx, dy] = [bx - ax, by - ay];
    const t = Math.max(0, Math.min(1, ((px - ax) * dx + (py - ay) * dy) / (dx * dx + dy * dy)));
    const [x, y] = [ax + t * dx, ay + t * dy];
    const far = Math.hypot(px - x, py - y);
    if (far < best.far) {
      best.far = far;
      best.along = (marks[i] as number) + t * Math.hypot(dx, dy);
      best.left = dx * (py - ay) > dy * (px - ax);
      best.position = toPosition([x, y]);
    }
  }
  return best;
}

/** The place some metres from the line's start and to the right of it, and the direction there in degrees from north. */
export function placeAt(line: Position[], along: number, right = 0) {
  const { x, y, turn } = inMetres(line).at(along);
  return {
    position: toPosition([x + Math.sin(turn) * right, y - Math.cos(turn) * right]),
    heading: (450 - (turn * 180) / Math.PI) % 360,
  };
}
