// Lines and distances on the city's ground, which is small enough to be flat.
import { city, type Position } from "./city";

/** Metres to the east and to the north of the city's centre. */
type Place = [x: number, y: number];

const NORTH = 111195;
const EAST = NORTH * Math.cos((city.center[1] * Math.PI) / 180);

export const toMetres = ([lng, lat]: Position): Place => [
  (lng - city.center[0]) * EAST,
  (lat - city.center[1]) * NORTH,
];
export const toPosition = ([x, y]: Place): Position => [city.center[0] + x / EAST, city.center[1] + y / NORTH];

export const same = (a: Position, b: Position) => a[0] === b[0] && a[1] === b[1];

/** The pieces of a line, one after the other. */
export const pieces = (line: Position[]) => line.slice(1).map((b, i) => [line[i] as Position, b] as const);

export const metresBetween = (a: Position, b: Position) => {
  const [[ax, ay], [bx, by]] = [toMetres(a), toMetres(b)];
  return Math.hypot(bx - ax, by - ay);
};

export const lengthOf = (line: Position[]) => pieces(line).reduce((sum, [a, b]) => sum + metresBetween(a, b), 0);

/** The line's place nearest to a position. */
export function nearest(position: Position, line: Position[]) {
  const [px, py] = toMetres(position);
  const best = { far: Number.POSITIVE_INFINITY, along: 0, left: false, position };
  let passed = 0;
  for (const [from, to] of pieces(line)) {
    const [[ax, ay], [bx, by]] = [toMetres(from), toMetres(to)];
    const [dx, dy, length] = [bx - ax, by - ay, Math.hypot(bx - ax, by - ay)];
    const t = Math.max(0, Math.min(1, ((px - ax) * dx + (py - ay) * dy) / length ** 2));
    const [x, y] = [ax + t * dx, ay + t * dy];
    const far = Math.hypot(px - x, py - y);
    if (far < best.far)
      Object.assign(best, {
        far,
        along: passed + t * length,
        left: dx * (py - ay) > dy * (px - ax),
        position: toPosition([x, y]),
      });
    passed += length;
  }
  return best;
}

/** The place at a distance from the line's start, some metres to the right of it, and the direction there in degrees. */
export function placeAt(line: Position[], along: number, right = 0) {
  let rest = Math.max(0, along);
  const all = pieces(line);
  for (const [i, [from, to]] of all.entries()) {
    const length = metresBetween(from, to);
    if (rest <= length || i === all.length - 1) {
      const [[ax, ay], [bx, by]] = [toMetres(from), toMetres(to)];
      const [dx, dy] = [(bx - ax) / length, (by - ay) / length];
      const t = Math.min(rest, length);
      return {
        position: toPosition([ax + dx * t + dy * right, ay + dy * t - dx * right]),
        heading: ((Math.atan2(dx, dy) * 180) / Math.PI + 360) % 360,
      };
    }
    rest -= length;
  }
  throw new RangeError("A line needs two points");
}
