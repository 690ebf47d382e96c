// Lets others follow a drive: the server gets its points while it lasts, and shows them on a page of their own.
import { CBType } from "../../shared/model/CBType";
import { ExpType } from "../../shared/model/ExpType";
import { LinePoint } from "../../shared/model/LinePoint";
import * as DrivesEndEvent from "../core/DrivesEndEvent";
import * as LoginEvent from "../core/LoginEvent";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as MessageDialog from "../core/ui/MessageDialog";
import * as Toast from "../core/ui/Toast";
import { Drive } from "./Drive";
import { askQuietly, findLastPoint, isTooLong, nextLineId } from "./driveCalls";
import { follow, isMapShowing, lastFix, lastFixTime } from "./position";

const OFTEN = 10_000; // at first, so that whoever opens the link sees something
const SELDOM = 60_000;

/** The trip that is being shared. Its `lineId` names it in the link. */
export let sharing: Drive | undefined;

let stopFollowing = () => {};
let timer: ReturnType<typeof setTimeout> | undefined;
let isSending = false;

/**
 * Begins to share, and answers whether the server has the start: only then is there something to show. It needs a user, the
 * network and a position.
 */
export async function startTripSharing() {
  if (sharing) return sharing.lineId !== undefined;
  const trip = new Drive();
  sharing = trip;
  stopFollowing = follow({ take: (point) => trip.take(point), onSilence: () => endTripSharing(true) });
  try {
    if (!trip.userId) throw new Error("Only users share trips");
    if (!MyPhoneHandlerManager.isOnline) {
      Toast.show("网络不给力", 3500);
      throw new Error("There is no network");
    }
    trip.lineId = await nextLineId(CBType.ShareMyRoadLineInfo, trip, () => []);
    if (sharing !== trip) return false;
    if (!trip.points.length && lastFix && lastFixTime) {
      const { lng, lat } = lastFix;
      trip.take(LinePoint.of({ longitude: lng, latitude: lat, timestamp: lastFixTime, accuracy: 100 }));
    }
    if (!trip.lineId || !trip.hasNews) throw new Error("The trip has no name or no start");
    await sendPart(trip);
  } catch {
    if (sharing === trip) resetTripSharing();
    return false;
  }
  if (sharing !== trip) return false;
  const confirmed = Date.now();
  const next = () => {
    timer = setTimeout(run, Date.now() - confirmed < SELDOM ? OFTEN : SELDOM);
  };
  const run = () => {
    next();
    sendNews(trip);
  };
  next();
  return true;
}

async function sendPart(trip: Drive) {
  const { part, markAsSent } = trip.pack();
  await askQuietly<void>((answer) => MyRPC.getRoadRemoteService().shareMyRoadLine(part, answer), trip);
  markAsSent();
}

let isOutageTold = false;

async function sendNews(trip: Drive) {
  if (isTooLong(trip) && !isMapShowing()) return endTripSharing();
  if (!MyPhoneHandlerManager.isOnline) {
    if (!isOutageTold) Toast.show("网络不给力", 3500);
    isOutageTold = true;
    return;
  }
  isOutageTold = false;
  if (isSending || !trip.hasNews) return;
  isSending = true;
  try {
    await sendPart(trip);
  } catch {
    // It goes with the next part
  } finally {
    isSending = false;
  }
}

/** Drops the trip without sending any more of it. */
export function resetTripSharing() {
  if (!sharing) return;
  sharing = undefined;
  clearTimeout(timer);
  stopFollowing();
}

/** Ends the trip with its last part. */
export async function endTripSharing(hasNoPosition = false) {
  const trip = sharing;
  if (!trip) return;
  resetTripSharing();
  if (hasNoPosition && isMapShowing()) {
    MessageDialog.alert("由于无法获取到您的位置，结束本次行程分享，感谢您的参与");
  }
  if (trip.points.length < 2 || !trip.lineId) return;
  const point = await findLastPoint();
  if (point) trip.takeLast(point);
  trip.endTime = trip.points.at(-1)?.timestamp ?? new Date();
  try {
    await sendPart(trip);
    if ((trip.distance ?? 0) < 100 || trip.userId !== MySession.getUserId()) return;
    await askQuietly<number | null>(
      (answer) => MyRPC.getUserRemoteService().newExp(ExpType.ShareMyRoadLine, null, answer),
      trip,
    );
  } catch {
    // Whoever followed the trip has seen it up to its last minute
  }
}

DrivesEndEvent.on(() => endTripSharing());
LoginEvent.on(() => sharing?.userId !== MySession.getUserId() && endTripSharing());
