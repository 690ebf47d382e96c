// Houses along the city's streets, for the near zoom levels. They are worked out, not stored: the same city gives the
// same houses.
import { city, type Position } from "../city/city";
import { toMetres, toPosition } from "../city/geometry";

const HALF_WIDTH = { ring: 24, main: 17, side: 11, lane: 6 }; // metres of road with its pavement
const RAILWAY = 12;
const ROWS = 3; // of houses behind each other

// A grid over the town remembers which ground is taken
const CELL = 6; // metres
const WIDE = 2400;
const HIGH = 1900;

type Cell = [x: number, y: number];

const toCell = (position: Position): Cell => {
  const [x, y] = toMetres(position);
  return [x / CELL + WIDE / 2, y / CELL + HIGH / 2];
};
const toCorner = (x: number, y: number) => toPosition([(x - WIDE / 2) * CELL, (y - HIGH / 2) * CELL]);

let known: Position[][] | undefined;

/** The ground plans: four corners each. The first call takes a moment. */
export function houses() {
  known ??= build();
  return known;
}

function build() {
  const taken = new Uint8Array(WIDE * HIGH);

  function takeRow(y: number, from: number, to: number) {
    if (y < 0 || y >= HIGH) return;
    for (let x = Math.max(0, Math.ceil(from)); x < to && x < WIDE; x++) taken[y * WIDE + x] = 1;
  }

  /** Takes a disc, and around it the room for half a house. */
  function takeDisc(x: number, y: number, metres: number) {
    const r = metres / CELL + 1.8;
    for (let row = Math.ceil(y - r); row <= y + r; row++) {
      const half = Math.sqrt(r * r - (row - y) ** 2);
      takeRow(row, x - half, x + half);
    }
  }

  function takeArea(ring: Cell[]) {
    const rows = new Map<number, number[]>();
    for (const [i, corner] of ring.entries()) {
      const [low, high] = [corner, ring.at(i - 1) as Cell].sort((a, b) => a[1] - b[1]) as [Cell, Cell];
      for (let y = Math.max(0, Math.ceil(low[1])); y < Math.min(HIGH, high[1]); y++) {
        const x = low[0] + ((high[0] - low[0]) * (y - low[1])) / (high[1] - low[1]);
        rows.set(y, [...(rows.get(y) ?? []), x]);
      }
    }
    for (const [y, edges] of rows) {
      edges.sort((a, b) => a - b);
      for (let i = 1; i < edges.length; i += 2) takeRow(y, edges[i - 1] as number, edges[i] as number);
    }
  }

  const streets = city.streets.map((street) => ({ ...street, line: street.line.map(toCell) }));
  for (const { kind, ring } of city.areas) {
    if (kind === "town") continue;
    const corners = ring.map(toCell);
    takeArea(corners);
    walk([...corners, ...corners.slice(0, 1)], (x, y) => {
      takeDisc(x, y, 0);
      return 8;
    });
  }
  for (const { kind, line } of streets)
    walk(line, (x, y) => {
      takeDisc(x, y, HALF_WIDTH[kind]);
      return 8;
    });
  for (const { line } of city.railways)
    walk(line.map(toCell), (x, y) => {
      takeDisc(x, y, RAILWAY);
      return 10;
    });

  const found: Position[][] = [];
  const chance = dice();
  for (let row = 0; row < ROWS; row++)
    for (const { kind, line, numbers } of streets)
      for (const side of numbers ? [-1, 1] : [])
        walk(line, (x, y, dx, dy) => {
          const long = 12 + chance() * 18;
          const deep = 6 + chance() * 3;
          const off = side * (HALF_WIDTH[kind] + 7 + deep + row * 32);
          /** A place in the house: -1 to 1 along the street and away from it. */
          const at = (t: number, n: number): Cell => [
            x + (dx * t * long - dy * (off + n * deep)) / CELL,
            y + (dy * t * long + dx * (off + n * deep)) / CELL,
          ];
          const ground = [-0.8, -0.4, 0, 0.4, 0.8].map((t) => at(t, 0));
          if (ground.some(([u, v]) => taken[Math.round(v) * WIDE + Math.round(u)] !== 0)) return 10;
          for (const [u, v] of ground) takeDisc(u, v, deep);
          found.push([at(-1, -1), at(1, -1), at(1, 1), at(-1, 1)].map(([u, v]) => toCorner(u, v)));
          return 2 * long;
        });
  return found;
}

/** Calls back along a line with the place and the direction; the answer is the next step in metres. */
function walk(line: Cell[], each: (x: number, y: number, dx: number, dy: number) => number) {
  let rest = 1;
  for (const [i, [x, y]] of line.slice(1).entries()) {
    const [u, v] = line[i] as Cell;
    const length = Math.hypot(x - u, y - v);
    const [dx, dy] = [(x - u) / length, (y - v) / length];
    while (rest < length) rest += each(u + dx * rest, v + dy * rest, dx, dy) / CELL;
    rest -= length;
  }
}

/** Numbers between 0 and 1 that look like chance and are always the same. */
function dice() {
  let seed = 1;
  return () => {
    seed = (seed * 48271) % 2147483647;
    return seed / 2147483647;
  };
}
