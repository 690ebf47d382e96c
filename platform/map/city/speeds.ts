// How fast the traffic flows at an hour of the day.
import { city, type Position, type Street } from "./city";
import { crossings, inMetres, placeAt, toMetres, toPosition } from "./geometry";
import type { XY } from "./MeasuredLine";

/** A stretch of road between two crossings, on the right-hand side in driving direction. */
export interface Block {
  street: string;
  /** In km/h. */
  speed: number;
  line: Position[];
  /** The crossings, or ends of the road, between which it lies. */
  ends: [from: Position, to: Position];
}

// km/h without other cars, and metres from the middle of the road; smaller streets are not measured
const MEASURED = {
  ring: { free: 72, aside: 9 },
  main: { free: 46, aside: 7.5 },
};
const CLEAR = 14; // metres that stay free at a crossing of measured roads

type Road = Street & { kind: keyof typeof MEASURED };
const isMeasured = (street: Street): street is Road => street.kind in MEASURED;

/** How strong the rush hour is: 1 at 8 and 18 o'clock, 0 from two hours away. */
const rushAt = (hour: number) => Math.max(0, ...[8, 18].map((peak) => 1 - Math.abs(hour - peak) / 2));

export function speeds(hour: number): Block[] {
  const roads = city.streets.filter(isMeasured);
  const meetings = crossings(city.streets.filter(({ kind }) => kind !== "lane"));
  const wide = crossings(roads);
  return roads.flatMap((road) => {
    const { free, aside } = MEASURED[road.kind];
    return blocks(road.line, meetings).flatMap((block) =>
      [block, block.toReversed()].map((line, way) => {
        const ends = [line[0], line.at(-1)] as [Position, Position];
        const [start] = ends;
        const slow = road.rush?.[way] ?? free;
        const luck = 0.8 + 0.5 * Math.abs(Math.sin(start[0] * 9e3 + way));
        const [from, to] = ends.map((end) => (wide.has(String(end)) ? CLEAR : 0)) as [number, number];
        return {
          street: road.name,
          speed: Math.round(Math.min(free, (free + (slow - free) * rushAt(hour)) * luck)),
          line: moveRight(cut(line, from, to), aside),
          ends,
        };
      }),
    );
  });
}

function blocks(line: Position[], meetings: Set<string>) {
  const ends = line.flatMap((position, i) => (i && (i === line.length - 1 || meetings.has(String(position))) ? i : []));
  return ends.map((end, n) => line.slice(ends[n - 1] ?? 0, end + 1));
}

/** The line without some metres at its start and at its end. A line that is too short for it stays whole. */
function cut(line: Position[], from: number, to: number) {
  const { marks, length } = inMetres(line);
  if (length <= from + to) return line;
  const inner = line.filter((_, i) => Number(marks[i]) > from && Number(marks[i]) < length - to);
  return [placeAt(line, from).position, ...inner, placeAt(line, length - to).position];
}

function moveRight(line: Position[], metres: number): Position[] {
  const points = line.map(toMetres);
  const sides = points.slice(1).map(([x, y], i): XY => {
    const [u, v] = points[i] as XY;
    const length = Math.hypot(x - u, y - v);
    return [(y - v) / length, (u - x) / length];
  });
  return points.map(([x, y], i) => {
    const a = sides[Math.max(0, i - 1)] as XY;
    const b = sides[i] ?? a;
    const reach = metres / (1 + a[0] * b[0] + a[1] * b[1]);
    return toPosition([x + (a[0] + b[0]) * reach, y + (a[1] + b[1]) * reach]);
  });
}
