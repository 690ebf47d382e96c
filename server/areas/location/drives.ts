// Drives that residents have recorded, and trips that they share.
import { randomInt } from "node:crypto";
import { CBType } from "../../../mobile/shared/model/CBType";
import { MyRoadLineInfo } from "../../../mobile/shared/model/cb/MyRoadLineInfo";
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import { RoadRemoteService } from "../../../mobile/shared/RoadRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { keep, type World } from "../../World";
import { firstDrives } from "./firstDrives";

/** By name, as the phones send them: their points and events are packed. */
export const drivesOf = keep<Map<string, MyRoadLineInfo>>("drives", firstDrives);
export const tripsOf = keep<Map<string, MyRoadLineInfo>>("trips", () => new Map());

/** When the first and the last part of a trip came. The phone's own clock can be wrong. */
export const tripTimesOf = keep<Map<string, { first: number; last: number }>>("tripTimes", () => new Map());

/** The highest number that was given out under each key, or that a drive has come with. */
const numbersOf = keep("driveNumbers", (world) => {
  const names = [...drivesOf(world).keys()].map((name) => name.split("_"));
  return new Map(names.map(([userId, day, number]) => [`${CBType.MyRoadLine}_${userId}_${day}`, Number(number)]));
});

/** Browsers that have begun a drive, with its user: its last part may come after his logout. */
const beginnersOf = keep<Map<string, number>>("driveBeginners", () => new Map());

const kinds = {
  [CBType.MyRoadLine]: drivesOf,
  [CBType.ShareMyRoadLineInfo]: tripsOf,
};

/** Whether the caller drives for this user. */
const isHis = ({ world, browser, loggedIn }: Caller, userId: string | undefined) =>
  userId === String(loggedIn?.user.userId) || userId === String(beginnersOf(world).get(browser ?? ""));

/** Adds a part to its drive. What has come before counts once. */
function add(caller: Caller, kind: keyof typeof kinds, part: MyRoadLineInfo | null) {
  const { world } = caller;
  const [, userId, day, number] = /^(\d+)_(\d{8})_(\d{4,9})$/.exec(part?.lineId ?? "") ?? [];
  if (!part?.lineId || !isHis(caller, userId))
    throw new WebTransException(MyTransCode.未登录.code, MyTransCode.未登录.message);
  const drives = kinds[kind](world);
  const before = drives.get(part.lineId);
  // Two parts can overtake each other
  const parts = [before, part].sort((a, b) => Number(a?.lastModified) - Number(b?.lastModified));
  const known = parts.flatMap((each) => Object.entries(each ?? {}).filter(([, value]) => value !== null));
  const drive = MyRoadLineInfo.of({
    ...Object.fromEntries(known),
    packedPoints: join(before?.packedPoints, part.packedPoints),
    packedEvents: join(before?.packedEvents, part.packedEvents),
    linePoints: null,
    attachedEvents: null,
  });
  drives.set(part.lineId, drive);
  if (kind !== CBType.MyRoadLine) return;
  const key = `${kind}_${userId}_${day}`;
  numbersOf(world).set(key, Math.max(numbersOf(world).get(key) ?? 0, Number(number)));
}

/** The oldest first. A point has the time when the phone was there; an event, when it was reported. */
function join(...packed: (string | null | undefined)[]) {
  const elements = new Set(packed.flatMap((text) => text?.split("#") ?? []));
  const timeOf = (element: string) => Number(/^.*(?:lastModified|timestamp):(\d+)/s.exec(element)?.[1] ?? 0);
  return elements.size ? [...elements].sort((a, b) => timeOf(a) - timeOf(b)).join("#") : null;
}

/**
 * So many of a user's drives, the newest first; those that can't be read are left out. A list needs only where each began
 * and ended: all other points stay packed, as the events do.
 */
function drivesOfUser(world: World, userId: number | null, count = Number.POSITIVE_INFINITY) {
  const drives = drivesOf(world);
  const names = [...drives.keys()].filter((name) => name.startsWith(`${userId}_`)).sort();
  const found: MyRoadLineInfo[] = [];
  while (names.length && found.length < count) {
    const stored = drives.get(names.pop() ?? "");
    const linePoints = stored && endsOf(stored);
    if (linePoints) found.push(MyRoadLineInfo.of({ ...stored, linePoints }));
  }
  return found;
}

/** The first and the last point of a drive; none where its text can't be read. */
function endsOf({ packedPoints }: MyRoadLineInfo) {
  const points = packedPoints ?? "";
  const [first = ""] = points.split("#", 1);
  const last = points.slice(points.lastIndexOf("#") + 1);
  const ends = MyRoadLineInfo.of({ packedPoints: first === last ? first : `${first}#${last}` });
  try {
    ends.unpackPointList();
    return ends.linePoints;
  } catch {
    return undefined;
  }
}

/** A drive of who is logged in. */
function findOwn({ world, user }: Caller, lineId: string | null) {
  return lineId?.startsWith(`${user.userId}_`) ? drivesOf(world).get(lineId) : undefined;
}

const NEWEST = 5;

export default handlers(RoadRemoteService, {
  /**
   * The phone names a drive by the next one, and another phone of its user by the one after that. Who has a trip's name can
   * follow it, so nobody must guess that.
   */
  getRoadLineNum(caller, key) {
    const { world, loggedIn } = caller;
    const [, kind, userId] = /^(\w+)_(\d+)_\d{8}$/.exec(key ?? "") ?? [];
    if (loggedIn && userId === String(loggedIn.user.userId))
      beginnersOf(world).set(caller.nameBrowser(), Number(userId));
    if (kind === CBType.ShareMyRoadLineInfo) return randomInt(100_000_000, 999_999_999);
    const last = numbersOf(world).get(key ?? "") ?? 0;
    if (key && kind === CBType.MyRoadLine && isHis(caller, userId)) numbersOf(world).set(key, last + 1);
    return last;
  },
  uploadMyRoadLine: (caller, part) => add(caller, CBType.MyRoadLine, part),
  shareMyRoadLine(caller, part) {
    add(caller, CBType.ShareMyRoadLineInfo, part);
    const times = tripTimesOf(caller.world);
    const now = Date.now();
    times.set(part?.lineId ?? "", { first: times.get(part?.lineId ?? "")?.first ?? now, last: now });
  },
  getMyRoadLineInfo: (caller, userId) => drivesOfUser(caller.world, caller.userNamed(userId).userId, NEWEST),
  getMyAllRoadLineInfo: (caller, userId) => drivesOfUser(caller.world, caller.userNamed(userId).userId),
  modifyMyRoadLine(caller, lineId, startStreet, endStreet) {
    const drive = findOwn(caller, lineId);
    if (!drive) return;
    if (startStreet) drive.startStreet = startStreet;
    if (endStreet) drive.endStreet = endStreet;
    if (!startStreet && !endStreet) drive.endTime ??= endsOf(drive)?.at(-1)?.timestamp ?? new Date();
  },
  DelRoadLineInfo(caller, lineId, userId) {
    caller.userNamed(userId);
    if (findOwn(caller, lineId)) drivesOf(caller.world).delete(lineId as string);
  },
});
