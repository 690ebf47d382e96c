// Drives that residents have recorded, and trips that they share.
import { randomInt } from "node:crypto";
import { CBType } from "../../../mobile/shared/model/CBType";
import { MyRoadLineInfo } from "../../../mobile/shared/model/cb/MyRoadLineInfo";
import { MyTransCode } from "../../../mobile/shared/model/MyTransCode";
import { RoadRemoteService } from "../../../mobile/shared/RoadRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { findUser, whenClosed } from "../../accounts";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { keep, keepEach, type World } from "../../World";
import { firstDrives } from "./firstDrives";

type Drives = Map<string, MyRoadLineInfo>;

/** Those of the sample people by user id, until somebody needs them. */
const firstDrivesOf = keep<Map<number, Drives>>("firstDrives", firstDrives);

/** A user's drives by name, as the phones send them: their points and events are packed. */
export const drivesOf = keepEach<Drives>("drives", (world, userId) => {
  const first = firstDrivesOf(world).get(userId) ?? new Map();
  firstDrivesOf(world).delete(userId);
  return first;
});

/** The same of those that are shared, for whoever has their names. */
export const tripsOf = keep<Drives>("trips", () => new Map());

/** When the first and the last part of a trip came. The phone's own clock can be wrong. */
export const tripTimesOf = keep<Map<string, { first: number; last: number }>>("tripTimes", () => new Map());

/** The highest number that was given out under each key. */
const numbersOf = keep<Map<string, number>>("driveNumbers", () => new Map());

/** The same, or the one that a drive of this day has come with. */
function lastNumber(world: World, key: string) {
  const [, userId = "", day] = key.split("_");
  const names = [...drivesOf(world, Number(userId)).keys()].filter((name) => name.startsWith(`${userId}_${day}_`));
  return Math.max(numbersOf(world).get(key) ?? 0, ...names.map((name) => Number(name.split("_")[2])));
}

/** Browsers that have begun a drive, with its user: its last part may come after his logout. */
const beginnersOf = keep<Map<string, number>>("driveBeginners", () => new Map());

/** Whether the caller drives for this user. */
const isHis = ({ world, browser, loggedIn }: Caller, userId: string | undefined) =>
  userId === String(loggedIn?.user.userId) ||
  (userId === String(beginnersOf(world).get(browser ?? "")) && findUser(world, Number(userId)) !== undefined);

const notHis = () => new WebTransException(MyTransCode.未登录.code, MyTransCode.未登录.message);

/** Adds a part to its drive. What has come before counts once. */
function add(caller: Caller, allOf: (world: World, userId: number) => Drives, part: MyRoadLineInfo | null) {
  const { world } = caller;
  const [, userId] = /^(\d+)_\d{8}_\d{4,9}$/.exec(part?.lineId ?? "") ?? [];
  if (!part?.lineId || !isHis(caller, userId)) throw notHis();
  const drives = allOf(world, Number(userId));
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
}

/** Who drives for a day and a night has no more points, nor characters for them. */
const most = { points: 50_000, characters: 10_000_000 };

/** The oldest first. A point has the time when the phone was there; an event, when it was reported. */
function join(...packed: (string | null | undefined)[]) {
  const elements = new Set(packed.flatMap((text) => text?.split("#", most.points + 1) ?? []));
  const length = packed.reduce((sum, text) => sum + (text?.length ?? 0), 0);
  if (elements.size > most.points || length > most.characters)
    throw new WebTransException(null, "路线过长，无法保存！");
  const timeOf = (element: string) => Number(/^.*(?:lastModified|timestamp):(\d+)/s.exec(element)?.[1] ?? 0);
  const inTime = Array.from(elements, (element) => ({ element, time: timeOf(element) }));
  const joined = inTime.sort((one, other) => one.time - other.time).map(({ element }) => element);
  return joined.length ? joined.join("#") : null;
}

/** An answer has so many characters of packed points, some hundred drives: no phone could take more, nor the server. */
const room = 50_000_000;

/**
 * So many of a user's drives, the newest first; those that can't be read are left out. A list needs only where each began
 * and ended: all other points stay packed, as the events do.
 */
function listDrives(world: World, userId: number | null, count = Number.POSITIVE_INFINITY) {
  const drives = drivesOf(world, Number(userId));
  const names = [...drives.keys()].sort();
  const found: MyRoadLineInfo[] = [];
  let length = 0;
  while (names.length && found.length < count) {
    const stored = drives.get(names.pop() ?? "");
    length += (stored?.packedPoints?.length ?? 0) + (stored?.packedEvents?.length ?? 0);
    if (length > room) break;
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

const ownDrives = ({ world, user }: Caller) => drivesOf(world, Number(user.userId));

whenClosed((world, { userId }) => {
  drivesOf(world, Number(userId)).clear();
  // Some names begin with the user's id, others have it behind their kind
  for (const named of [tripsOf(world), tripTimesOf(world), numbersOf(world)])
    for (const name of [...named.keys()]) if (`_${name}`.includes(`_${userId}_`)) named.delete(name);
});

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
    if (!key || kind !== CBType.MyRoadLine) return 0;
    // The phone would take any number for his next one, and add the drive to another that has it
    if (!isHis(caller, userId)) throw notHis();
    const last = lastNumber(world, key);
    numbersOf(world).set(key, last + 1);
    return last;
  },
  uploadMyRoadLine: (caller, part) => add(caller, drivesOf, part),
  shareMyRoadLine(caller, part) {
    add(caller, tripsOf, part);
    const times = tripTimesOf(caller.world);
    const now = Date.now();
    times.set(part?.lineId ?? "", { first: times.get(part?.lineId ?? "")?.first ?? now, last: now });
  },
  getMyRoadLineInfo: (caller, userId) => listDrives(caller.world, caller.userNamed(userId).userId, NEWEST),
  getMyAllRoadLineInfo: (caller, userId) => listDrives(caller.world, caller.userNamed(userId).userId),
  modifyMyRoadLine(caller, lineId, startStreet, endStreet) {
    const drive = ownDrives(caller).get(lineId ?? "");
    if (!drive) return;
    if (startStreet) drive.startStreet = startStreet;
    if (endStreet) drive.endStreet = endStreet;
    // Without either the drive is closed
    if (!startStreet && !endStreet) drive.endTime ??= endsOf(drive)?.at(-1)?.timestamp ?? new Date();
  },
  DelRoadLineInfo(caller, lineId, userId) {
    caller.userNamed(userId);
    ownDrives(caller).delete(lineId ?? "");
  },
});
