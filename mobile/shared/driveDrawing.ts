import type { LinePoint } from "./model/LinePoint";
import type { LngLat, RoadDrawing } from "./roadDrawing";
import { bearing, distance, speedColor } from "./SharedUtil";

const RUN = 200; // metres
const ARROW_EVERY = 3; // runs
const SLOW = 22; // km/h; faster ones get no sign

type Fix = Pick<LinePoint, "longitude" | "latitude" | "timestamp">;

/** A stretch of a drive with one speed, in km/h. */
export interface Run {
  path: LngLat[];
  speed: number;
}

interface Place extends LngLat {
  /** In milliseconds. */
  time: number;
}

const metres = (a: LngLat, b: LngLat) => distance(a.lng, a.lat, b.lng, b.lat);

/**
 * Draws a recorded drive in the colours of its speeds; where it was slow, signs tell how slow. A run that took no time has
 * the speed `atOnce`: a drive that is over has no such jams.
 */
export function drawDrive(fixes: readonly Fix[], atOnce = 0): RoadDrawing {
  const runs = cutIntoRuns(fixes, atOnce);
  return {
    lines: runs.map(({ path, speed }) => ({ path, color: speedColor(Math.round(speed)) })),
    arrows: runs.filter((_, i) => (i + 1) % ARROW_EVERY === 0).flatMap(({ path }) => arrowAtEnd(path)),
    signs: runs.length > 1 ? groupByColor(runs).flatMap(signOf) : [],
  };
}

/** Cuts a drive into runs of nearly 200 m. A longer way between two points is a run of its own. */
export function cutIntoRuns(fixes: readonly Fix[], atOnce = 0): Run[] {
  const places = fixes.map(({ longitude, latitude, timestamp }) => ({
    lng: Number(longitude),
    lat: Number(latitude),
    time: Number(timestamp),
  }));
  const runs: Run[] = [];
  let open: Place[] = [];
  let length = 0;
  /** When the car began to move. */
  let start = 0;
  const close = () => {
    const seconds = Math.trunc((Number(open.at(-1)?.time) - start) / 1000);
    const speed = seconds ? Math.abs(length / seconds) * 3.6 : atOnce;
    if (open.length > 1) runs.push({ path: open.map(({ lng, lat }) => ({ lng, lat })), speed });
    open = open.slice(-1);
    length = 0;
  };
  for (const place of places) {
    const last = open.at(-1);
    const way = last ? metres(last, place) : 0;
    if (length + way >= RUN) close();
    if (last && !length) start = last.time;
    open.push(place);
    length += way;
    if (way >= RUN) close();
  }
  close();
  return runs;
}

function arrowAtEnd(path: LngLat[]) {
  const [from, to] = path.slice(-2) as [LngLat, LngLat];
  const angle = bearing(from.lng, from.lat, to.lng, to.lat);
  return angle < 0 ? [] : [{ point: middle(from, to), angle }];
}

/** Neighbours of one colour belong together. */
function groupByColor(runs: Run[]) {
  const groups: Run[][] = [];
  for (const run of runs) {
    const group = groups.at(-1);
    if (group?.[0] && speedColor(group[0].speed) === speedColor(run.speed)) group.push(run);
    else groups.push([run]);
  }
  return groups;
}

function signOf(group: Run[]) {
  const speed = group.reduce((sum, run) => sum + run.speed, 0) / group.length;
  const shown = Math.round(speed);
  if (speed > SLOW || !shown) return [];
  const path = group.flatMap((run) => run.path);
  const before = path[Math.ceil(path.length / 2) - 1] as LngLat;
  const after = path[Math.floor(path.length / 2)] as LngLat;
  return [{ point: middle(before, after), text: String(shown), color: speedColor(shown) }];
}

const middle = (a: LngLat, b: LngLat) => ({ lng: (a.lng + b.lng) / 2, lat: (a.lat + b.lat) / 2 });
