// Keeps the city sound after a change by hand: streets that cross or end at each other get common points.
import type { City, Position, Street } from "./city";
import { nearest, same } from "./geometry";

const CLOSE = 15; // metres from a street's end to the street that it should meet

/**
 * Mends a copy and leaves the given city as it is. Ends go first, because moving one changes the
 * segment on which crossings are then sought.
 */
export function mend(city: City): City {
  const mended = structuredClone(city);
  for (const street of mended.streets) joinEnds(street, mended.streets);
  for (const [i, street] of mended.streets.entries())
    for (const other of mended.streets.slice(i + 1)) joinCrossings(street.line, other.line);
  return mended;
}

function joinEnds(street: Street, streets: Street[]) {
  for (const end of [0, street.line.length - 1]) {
    const from = street.line[end] as Position;
    const others = streets.filter((other) => other !== street);
    if (others.some(({ line }) => line.some((position) => same(position, from)))) continue;
    for (const { line } of others) {
      // Measured segment by segment, so that i is the index at which the meeting point has to go
      // into the other line.
      const near = line.slice(1).map((to, i) => ({ i: i + 1, ...nearest(from, [line[i] as Position, to]) }));
      const { far, position, i } = near.reduce((best, next) => (next.far < best.far ? next : best));
      if (far > CLOSE) continue;
      const meeting = rounded(position);
      street.line[end] = meeting;
      insert(line, i, meeting);
      break;
    }
  }
}

function joinCrossings(a: Position[], b: Position[]) {
  // Lengths are read anew each time, as insert lengthens the lines: after a point is put in at 1,
  // the rest of that segment is checked at 2.
  for (let i = 1; i < a.length; i++)
    for (let j = 1; j < b.length; j++) {
      const [from, to, start, end] = [a[i - 1], a[i], b[j - 1], b[j]] as [Position, Position, Position, Position];
      if ([from, to].some((position) => same(position, start) || same(position, end))) continue;
      const meeting = crossing(from, to, start, end);
      if (!meeting) continue;
      insert(a, i, meeting);
      insert(b, j, meeting);
    }
}

function insert(line: Position[], i: number, position: Position) {
  // A meeting that rounds to a neighbouring point is already in the line; putting it in again
  // would double that point.
  if (![line[i - 1], line[i]].some((known) => known && same(known, position))) line.splice(i, 0, position);
}

/** Where ab crosses cd, if it does. */
function crossing([ax, ay]: Position, [bx, by]: Position, [cx, cy]: Position, [dx, dy]: Position) {
  // Zero for parallel lines: t and r are then infinite or NaN and fail the range check. For
  // (0,0)-(2,2) and (0,2)-(2,0), n is -8, t and r are 0.5, and the meeting is (1,1).
  const n = (bx - ax) * (dy - cy) - (by - ay) * (dx - cx);
  const t = ((cx - ax) * (dy - cy) - (cy - ay) * (dx - cx)) / n;
  const r = ((cx - ax) * (by - ay) - (cy - ay) * (bx - ax)) / n;
  return t >= 0 && t <= 1 && r >= 0 && r <= 1 ? rounded([ax + (bx - ax) * t, ay + (by - ay) * t]) : undefined;
}

const rounded = ([lng, lat]: Position): Position => [Number(lng.toFixed(5)), Number(lat.toFixed(5))];

/** The city as its file holds it: one thing a line. */
export function write(city: City) {
  // A list of numbers, such as the centre, stays on one line, as does an empty list.
  const rows = (value: unknown) =>
    Array.isArray(value) && typeof value[0] === "object"
      ? `[\n${value.map((thing) => JSON.stringify(thing)).join(",\n")}\n]`
      : JSON.stringify(value);
  const lists = Object.entries(city).map(([name, value]) => `"${name}": ${rows(value)}`);
  return `{\n${lists.join(",\n")}\n}\n`;
}
