import type { Position } from "../../../platform/map/city/city";
import { inMetres, toPosition } from "../../../platform/map/city/geometry";
import { type Block, speeds } from "../../../platform/map/city/speeds";

const STEP = 4; // seconds from one place to the next

export interface Place {
  street: string;
  position: Position;
  /** Since the start, in seconds. */
  seconds: number;
  /** In metres a second. */
  speed: number;
  /** In degrees from north. */
  heading: number;
}

/** The fastest way from one crossing to another at an hour of the day; none where no measured road leads there. */
function findBlocks(from: Position, to: Position, hour: number) {
  const roads = speeds(hour).map((block) => {
    const [start, end] = block.ends.map(String) as [string, string];
    return { block, start, end, seconds: inMetres(block.line).length / (block.speed / 3.6) };
  });
  const open = new Map([[String(from), { seconds: 0, blocks: [] as Block[] }]]);
  const done = new Set<string>();
  while (open.size) {
    const [place, way] = [...open].reduce((best, next) => (next[1].seconds < best[1].seconds ? next : best));
    if (place === String(to)) return way.blocks;
    open.delete(place);
    done.add(place);
    for (const { block, end, seconds } of roads.filter(({ start }) => start === place)) {
      const total = way.seconds + seconds;
      if (done.has(end) || total >= (open.get(end)?.seconds ?? Number.POSITIVE_INFINITY)) continue;
      open.set(end, { seconds: total, blocks: [...way.blocks, block] });
    }
  }
  return [];
}

/** Where a car is, every few seconds, when it drives from one crossing to another as fast as the others there. */
export function findWay(from: Position, to: Position, hour: number): Place[] {
  const places: Place[] = [];
  for (const { street, line, speed } of findBlocks(from, to, hour)) {
    const measured = inMetres(line);
    for (let along = 0; along < measured.length; along += (speed / 3.6) * STEP) {
      const { x, y, turn } = measured.at(along);
      const heading = (450 - (turn * 180) / Math.PI) % 360;
      const seconds = places.length * STEP;
      places.push({ street, position: toPosition([x, y]), seconds, speed: speed / 3.6, heading });
    }
  }
  return places;
}
