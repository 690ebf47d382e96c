// Lets others follow a drive: the server gets its points while it lasts, and shows them on a page of their own.
import { elapsed } from "../../../platform/elapsed";
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import { CBType } from "../../shared/model/CBType";
import { ExpType } from "../../shared/model/ExpType";
import * as DrivesEndEvent from "../core/DrivesEndEvent";
import { exactPosition } from "../core/exactPosition";
import * as LoginEvent from "../core/LoginEvent";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as MessageDialog from "../core/ui/MessageDialog";
import { Drive } from "./Drive";
import {
  askQuietly,
  checkNetwork,
  findLastPoint,
  isTooLong,
  nextLineId,
  type Send,
  sendNews,
  sendPart,
} from "./driveCalls";
import { follow, isMapShowing, toLinePoint } from "./position";

const OFTEN = 10_000; // at first, so that whoever opens the link sees something
const SELDOM = 60_000;

/** The trip that is being shared. Its `lineId` names it in the link. */
export let sharing: Drive | undefined;

const tripEnd = new SimpleEvent();
/** Adds a handler for the end of a shared trip, and answers how to remove it. */
export const onTripEnd = (handler: () => void) => tripEnd.on(handler);

/** Whether somebody can follow the trip. */
let hasLink = false;
let stopFollowing = () => {};
let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Begins to share, and answers whether the server has the start: only then is there something to show. It needs a user, the
 * network and a position.
 */
export async function startTripSharing() {
  if (sharing) return sharing.lineId !== undefined;
  const trip = new Drive();
  sharing = trip;
  hasLink = false;
  stopFollowing = follow({
    drive: trip,
    take: (point) => trip.take(point) || trip.jumpTo(point),
    onSilence: () => {
      endTripSharing();
      if (isMapShowing()) MessageDialog.alert("由于无法获取到您的位置，结束本次行程分享，感谢您的参与");
    },
  });
  const start = exactPosition();
  if (start) trip.take(toLinePoint(start, trip));
  try {
    if (!trip.userId) throw new Error("Only users share trips");
    if (!checkNetwork()) throw new Error("There is no network");
    trip.lineId = await nextLineId(CBType.ShareMyRoadLineInfo, trip, () => []);
    if (sharing !== trip) return false;
    if (!trip.hasNews) throw new Error("The trip has no start");
    await sendPart(trip, share);
  } catch {
    if (sharing === trip) resetTripSharing();
    return false;
  }
  if (sharing !== trip) return false;
  const confirmed = elapsed();
  const next = () => {
    timer = setTimeout(run, elapsed() - confirmed < SELDOM ? OFTEN : SELDOM);
  };
  const run = () => {
    next();
    onTurn(trip);
  };
  next();
  return true;
}

const share: Send = (part, answer) => MyRPC.getRoadRemoteService().shareMyRoadLine(part, answer);

function onTurn(trip: Drive) {
  if (isTooLong(trip) && !isMapShowing()) endTripSharing();
  else if (checkNetwork()) sendNews(trip, share);
}

/** The trip's name for the link that somebody gets; nothing when the trip has ended. */
export function takeLinkName() {
  hasLink = true;
  return sharing?.lineId;
}

/** Drops the trip without sending any more of it. */
function resetTripSharing() {
  if (!sharing) return;
  sharing = undefined;
  clearTimeout(timer);
  stopFollowing();
  tripEnd.fire();
}

/** Ends the trip with its last part. */
export async function endTripSharing() {
  const trip = sharing;
  if (!trip) return;
  resetTripSharing();
  if (trip.points.length < 2 || !trip.lineId) return;
  const point = await findLastPoint(trip);
  if (point) trip.takeLast(point);
  trip.endTime = trip.points.at(-1)?.timestamp ?? new Date();
  sendEnd(trip);
}

/** Tries until the friends who follow the trip can see that it is over. After two hours the server knows that by itself. */
async function sendEnd(trip: Drive) {
  try {
    await sendPart(trip, share);
  } catch {
    if (!isTooLong(trip)) setTimeout(() => sendEnd(trip), SELDOM);
    return;
  }
  if ((trip.distance ?? 0) < 100 || trip.userId !== MySession.getUserId()) return;
  const earn = (answer: AsyncCallback<number | null>) =>
    MyRPC.getUserRemoteService().newExp(ExpType.ShareMyRoadLine, null, answer);
  askQuietly(earn, trip).catch(() => {}); // The trip is whole without them
}

// Who goes on without having sent the link shares nothing
MyFactoryImpl.placeChange.on(({ view }) => {
  if (!hasLink && view !== "SetupShareRoadView") resetTripSharing();
});
DrivesEndEvent.on(endTripSharing);
LoginEvent.on(() => sharing?.userId !== MySession.getUserId() && endTripSharing());
