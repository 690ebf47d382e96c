// What a recorded drive and a shared trip ask of the server and of the phone.
import { inTime } from "../../../platform/inTime";
import { runInTime } from "../../../sdk/screenBound";
import type { MyRoadLineInfo } from "../../shared/model/cb/MyRoadLineInfo";
import type { LinePoint } from "../../shared/model/LinePoint";
import { exactPosition } from "../core/exactPosition";
import { findPosition } from "../core/findPosition";
import * as MapApi from "../core/MapApi";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as Toast from "../core/ui/Toast";
import * as DateUtil from "../core/util/DateUtil";
import type { Drive } from "./Drive";
import { toLinePoint } from "./position";

/** A call of which the user knows nothing. It fails when the call does. */
export const askQuietly = <T>(call: (answer: AsyncCallback<T>) => void, { userId }: Drive) =>
  new Promise<T>((onSuccess, onFailure) => {
    // What is left of the drive of somebody else must not lead out who is logged in now
    const isHis = userId === MySession.getUserId();
    const answer = isHis ? new MyAsyncCallbackWithoutMessage(onSuccess, onFailure) : { onSuccess, onFailure };
    runInTime(() => call(answer));
  });

/**
 * The name for a drive, with the number after all that the server has from its user on that day, and after those that are
 * still on their way to it. It fails when the call does.
 */
export async function nextLineId(kind: string, drive: Drive, others: () => readonly (Drive | undefined)[]) {
  const day = `${drive.userId ?? "游客"}_${DateUtil.format("yyyyMMdd", drive.startTime)}`;
  const numberOf = (other: Drive | undefined) => Number(other?.lineId?.split(`${day}_`)[1] ?? 0);
  // One that arrives meanwhile may be missing in the server's answer
  const onTheirWay = others().map(numberOf);
  const count = await askQuietly<number>(
    (answer) => MyRPC.getRoadRemoteService().getRoadLineNum(`${kind}_${day}`, answer),
    drive,
  );
  const last = Math.max(count, ...onTheirWay, ...others().map(numberOf));
  return `${day}_${String(last + 1).padStart(4, "0")}`;
}

export type Send = (part: MyRoadLineInfo, answer: AsyncCallback<void>) => void;

/** Sends what the server has not got yet. It fails when that doesn't arrive. */
export async function sendPart(drive: Drive, send: Send) {
  const { part, markAsSent } = drive.pack();
  await askQuietly<void>((answer) => send(part, answer), drive);
  markAsSent();
}

/** Of each a part is on its way. */
const beingSent = new Set<Drive>();

/** Sends a part while the drive goes on, one at a time. What fails goes with the next one. */
export async function sendNews(drive: Drive, send: Send) {
  if (beingSent.has(drive) || !drive.hasNews) return;
  beingSent.add(drive);
  await sendPart(drive, send).catch(() => {});
  beingSent.delete(drive);
}

let isOutageTold = false;

/** Whether there is a network. When it has gone, the user hears once that his drive waits for it. */
export function checkNetwork() {
  const isOnline = MyPhoneHandlerManager.isOnline;
  if (!isOnline && !isOutageTold) Toast.show("网络不给力", 3500);
  isOutageTold = !isOnline;
  return isOnline;
}

/** Where the phone is at the end of a drive, if it says so at once. */
export async function findLastPoint(drive: Drive) {
  const answer = new Promise<LinePoint | undefined>((resolve) => {
    const onFailure = () => resolve(undefined);
    const onFound = () => {
      // Others see it, too, so only an exact one counts
      const position = exactPosition();
      resolve(position && toLinePoint(position, drive));
    };
    findPosition(onFound, { timeout: 2000, onFailure });
  });
  return inTime(answer, 3000).catch(() => undefined);
}

export async function findStreet(point: LinePoint | undefined) {
  const address = point && (await MapApi.getLocation(MapApi.toPoint(point)));
  return address?.addressComponents.street ?? null;
}

/** Away from the map nobody drives, or shares his trip, for longer than two hours. */
export const isTooLong = ({ duration }: Drive) => duration > 7_200_000;
