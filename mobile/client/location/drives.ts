// The user's recorded drives, as his list and the map of one drive show them.
import { MyRoadLineInfo } from "../../shared/model/cb/MyRoadLineInfo";
import type { Point } from "../core/MapApi";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import type { LeftList } from "../core/ui/PagedList";

const SHORT = 100; // metres; nobody looks for a drive that was no longer
const SILENCE = 10; // minutes after which a drive without an end is over

/** The drive that is shown, and its map as the user left it. */
export const openedDrive = MyFactoryImpl.slot<{ drive: MyRoadLineInfo; view?: { center: Point; zoom: number } }>(
  "openedDrive",
);

/** The list as the user left it for one of its drives, and all his drives if they had come. */
export const leftDrives = MyFactoryImpl.slot<{
  list: LeftList<MyRoadLineInfo>;
  all: readonly MyRoadLineInfo[] | undefined;
}>("leftDrives");

/** All points of a drive; for one that is damaged, those that the list has of it. */
export function pointsOf({ packedPoints, linePoints }: MyRoadLineInfo) {
  const packed = MyRoadLineInfo.of({ packedPoints });
  try {
    packed.unpackPointList();
  } catch {
    packed.linePoints = null;
  }
  const points = packed.linePoints ?? linePoints ?? [];
  return points.filter((point) => point?.longitude && point.latitude && point.timestamp);
}

/** Where a drive began and ended, without a look at all that lies between. */
export function endsOf(drive: MyRoadLineInfo) {
  const points = drive.linePoints?.length ? drive.linePoints : pointsOf(drive);
  const first = points[0];
  const last = points.at(-1);
  return first?.timestamp && last?.timestamp && first !== last ? { first, last } : undefined;
}

/** Whether it is long enough for the list, and over: another phone may still be recording it. */
export function isListed(drive: MyRoadLineInfo) {
  const ends = endsOf(drive);
  if (!ends || !(Number(drive.distance) > SHORT)) return false;
  return drive.endTime !== null || Math.trunc((Date.now() - Number(ends.last.timestamp)) / 60_000) > SILENCE;
}

export const startOf = (drive: MyRoadLineInfo) => drive.startTime ?? endsOf(drive)?.first.timestamp ?? null;

/** Those of the same minute stay as they come. */
export function newestFirst(drives: readonly MyRoadLineInfo[]) {
  const minuteOf = (drive: MyRoadLineInfo) => Math.floor(Number(startOf(drive)) / 60_000);
  return drives.toSorted((a, b) => minuteOf(b) - minuteOf(a));
}

/** "12.3Km": what is behind the first digit doesn't count. */
export const lengthText = ({ distance }: MyRoadLineInfo) => `${Math.trunc(Number(distance) / 100) / 10}Km`;
