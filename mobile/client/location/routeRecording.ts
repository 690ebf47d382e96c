// Records the drive of who looks at the road map, and brings it to the server.
import { CBType } from "../../shared/model/CBType";
import * as DrivesEndEvent from "../core/DrivesEndEvent";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as LoginEvent from "../core/LoginEvent";
import { isLoginOver } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as RoadLeftEvent from "../core/RoadLeftEvent";
import { Drive } from "./Drive";
import {
  checkNetwork,
  findLastPoint,
  findStreet,
  isTooLong,
  nextLineId,
  type Send,
  sendNews,
  sendPart,
} from "./driveCalls";
import { follow, isMapShowing } from "./position";
import { onTripEnd, sharing } from "./tripSharing";
import { UnsentDrives } from "./UnsentDrives";

const MINUTE = 60_000;
const SHORTEST = 100; // metres; nothing shorter is kept
const MONTH = 30 * 24 * 60 * MINUTE; // for which a drive waits on the phone until its user logs in again

/** The drive that is being recorded. */
export let recording: Drive | undefined;
/** Drives that are over, while the server has not got their last part; also those that the last run of the app has left. */
const ended = restoreDrives();
/** Of these the server wants to hear only from their own user. */
const refused = new Set<Drive>();

/** A refusal from before a login says nothing: the server may hear him by now. */
function noteRefusal(drive: Drive, failure: unknown, session: number) {
  if (isLoginOver(failure) && session === MySession.sessionNo) refused.add(drive);
}

function restoreDrives() {
  const stored = LocalRecordStore.load(UnsentDrives)?.list ?? [];
  return stored.flatMap((drive) => {
    try {
      return Date.now() - Number(drive.startTime) < MONTH ? Drive.restore(drive) : [];
    } catch {
      return []; // Damaged
    }
  });
}

/** The app can be closed at any time: what the server has not got yet lies on the phone, too. */
function keepDrives() {
  const isUnsent = (drive: Drive) => drive.userId && isLongEnough(drive) && (drive !== recording || drive.hasNews);
  const list = allDrives().filter(isUnsent);
  if (list.length)
    LocalRecordStore.save(UnsentDrives, UnsentDrives.of({ list: list.map((drive) => drive.toUnsent()) }));
  else LocalRecordStore.remove(UnsentDrives);
}

let stopFollowing = () => {};
let timer: ReturnType<typeof setInterval> | undefined;

/** Begins to record, unless that is done already; also for a guest, and without any position. */
export function startRouteRecording() {
  if (recording) return;
  const drive = new Drive();
  recording = drive;
  stopFollowing = follow({
    drive,
    take: (point) => drive.take(point) || endDrive({ goesOn: isMapShowing() || sharing !== undefined }),
    onSilence: () => endDrive({ goesOn: isMapShowing() }),
  });
  timer = setInterval(onMinute, MINUTE);
  needRouteId();
}

/** Who still looks at the map goes on with a new drive: without one there are no roads. */
function endDrive({ goesOn }: { goesOn: boolean }) {
  endRouteRecording();
  if (goesOn) startRouteRecording();
}

let numbering: Promise<void> | undefined;

/** Asks for the recording's `lineId` if it is missing. It never fails; where no answer comes, ask again later. */
export function needRouteId() {
  numbering ??= numberDrives().finally(() => {
    numbering = undefined;
  });
  return numbering;
}

/** In the order in which they began, so that a later drive gets the higher number. */
async function numberDrives() {
  const stuck = new Set<Drive["userId"]>();
  const isNext = (drive: Drive) => !drive.lineId && !refused.has(drive) && !stuck.has(drive.userId);
  for (let next = allDrives().find(isNext); next; next = allDrives().find(isNext)) {
    const { sessionNo } = MySession;
    try {
      next.lineId = await nextLineId(CBType.MyRoadLine, next, allDrives);
      keepDrives(); // Without its name, the app's next run would send it as another drive
    } catch (failure) {
      stuck.add(next.userId);
      noteRefusal(next, failure, sessionNo);
    }
  }
}

const allDrives = () => (recording ? [...ended, recording] : ended);

/** Sends what the server has not got yet of the drive that is being recorded. */
async function onMinute() {
  const drive = recording;
  if (!drive) return;
  if (isTooLong(drive) && !isMapShowing()) return endRouteRecording();
  keepDrives(); // On a bad line the answers take long, or never come
  if (drive.userId && !checkNetwork()) return;
  await needRouteId();
  if (!drive.userId || !drive.lineId || !isLongEnough(drive)) return;
  drive.startStreet ??= await findStreet(drive.points[0]);
  await sendNews(drive, upload);
  keepDrives();
}

const isLongEnough = ({ distance = 0 }: Drive) => distance >= SHORTEST;

const upload: Send = (part, answer) => MyRPC.getRoadRemoteService().uploadMyRoadLine(part, answer);

/** Ends the recording. The rest of the drive goes to the server as soon as there is a way to it; a guest's is dropped. */
export async function endRouteRecording() {
  const drive = recording;
  if (!drive) return;
  recording = undefined;
  clearInterval(timer);
  stopFollowing();
  if (!drive.userId || drive.points.length < 2) return;
  ended.push(drive);
  keepDrives();
  const point = await findLastPoint(drive);
  if (point) drive.takeLast(point);
  drive.endTime = drive.points.at(-1)?.timestamp ?? new Date();
  if (!isLongEnough(drive)) forget(drive);
  keepDrives();
  sendEnded();
}

const forget = (drive: Drive) => ended.splice(ended.indexOf(drive), 1);

let isSendingEnded = false;
let nextTry: ReturnType<typeof setTimeout> | undefined;

/** Sends the last parts, and tries again every minute, and when the network is back, until the server has them. */
async function sendEnded() {
  if (isSendingEnded || !ended.length) return;
  isSendingEnded = true;
  await needRouteId();
  for (const drive of ended.filter((drive) => drive.endTime && drive.lineId && !refused.has(drive))) {
    const { sessionNo } = MySession;
    try {
      drive.startStreet ??= await findStreet(drive.points[0]);
      drive.endStreet ??= await findStreet(drive.points.at(-1));
      await sendPart(drive, upload);
      forget(drive);
    } catch (failure) {
      noteRefusal(drive, failure, sessionNo);
    }
  }
  keepDrives();
  isSendingEnded = false;
  clearTimeout(nextTry);
  if (ended.some((drive) => !refused.has(drive))) nextTry = setTimeout(sendEnded, MINUTE);
}

sendEnded();
MyPhoneHandlerManager.addOnlineHandler(sendEnded);
MyPhoneHandlerManager.addPauseHandler(keepDrives);
RoadLeftEvent.on(() => !sharing && endRouteRecording());
// Away from the map it may go on only for the trip
onTripEnd(() => !isMapShowing() && endRouteRecording());
DrivesEndEvent.on(endRouteRecording);
LoginEvent.on((loggedIn) => {
  refused.clear();
  if (loggedIn) sendEnded();
  if (!recording || recording.userId === MySession.getUserId()) return;
  endRouteRecording();
  // The server may find him only when he looks at the map already
  if (loggedIn && isMapShowing()) startRouteRecording();
});
