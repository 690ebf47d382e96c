// The places where a minor accident is settled: what the list and the map both know of them.
import * as LocalRecordStore from "../core/LocalRecordStore";
import { getDistance, type Point, toPoint } from "../core/MapApi";
import { slot } from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import { type FastClaimAddress, FastClaimAddressInfos } from "./FastClaimAddressInfos";

interface OpenedPoint {
  point: FastClaimAddress;
  /** Where the user is, if the phone knew it by then. */
  fix: Point | undefined;
}

/** What the list leaves for the map: the point that was tapped. */
export const openedPoint = slot<OpenedPoint>("openedPoint", "untilHome");

/** What the phone was told last, also without a network. */
export const loadPoints = () =>
  LocalRecordStore.load(FastClaimAddressInfos, MySession.getUserId())?.fastClaimAddressList ?? [];

/** Nothing as long as the phone doesn't know where it is. */
export function distanceText(fix: Point | undefined, point: FastClaimAddress) {
  if (!fix) return "";
  const metres = Math.trunc(getDistance(fix, toPoint(point)));
  return metres < 1000 ? `${metres}m` : `${Math.trunc(metres / 1000)}Km`;
}

/** Those near by first. Where the phone doesn't know where it is, they stay in the server's order. */
export const sortByDistance = (points: readonly FastClaimAddress[], fix: Point | undefined) =>
  fix ? points.toSorted((one, other) => getDistance(fix, toPoint(one)) - getDistance(fix, toPoint(other))) : points;
