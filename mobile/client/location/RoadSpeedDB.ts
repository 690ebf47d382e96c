// The roads of the areas that the app has shown, in memory and on the phone, until they are out of date.
import type { AllRoadInfo } from "../../shared/model/AllRoadInfo";
import { Address } from "../../shared/model/baidu/Address";
import * as LocalRecordStore from "../core/LocalRecordStore";
import * as MyRPC from "../core/MyRPC";
import { answerOf } from "../core/rpc/answerOf";
import * as DateUtil from "../core/util/DateUtil";
import { areaRoads } from "./areaRoads";
import * as MyLocationInfo from "./MyLocationInfo";

const memory = new Map<string, AllRoadInfo>();
/** In minutes, as the server has said last. */
let expiry: number | undefined;

/** As long as it has said nothing since the start, what it said with the stored roads holds for them. */
export const isExpired = ({ lastModified, clientRoadLineTime }: AllRoadInfo) =>
  !lastModified || !DateUtil.isWithin((expiry ?? (clientRoadLineTime || 10)) * 60_000, lastModified);

const placeOf = ({ province, city, district }: Address | AllRoadInfo) => ({ province, city, district });

/** Tells areas apart. */
export const keyOf = (area: Address | AllRoadInfo) => String(Address.of(placeOf(area)));

/** What is known of an area and still holds. The same answer is the same object. */
export function get(area: Address) {
  const known = memory.get(keyOf(area)) ?? LocalRecordStore.load(areaRoads, placeOf(area));
  if (!known || isExpired(known)) return;
  memory.set(keyOf(area), known);
  return known;
}

function put(roads: AllRoadInfo) {
  roads.lastModified = new Date();
  LocalRecordStore.save(areaRoads, roads, placeOf(roads));
  memory.set(keyOf(roads), roads);
}

/**
 * Asks the server for what isn't known of the areas. Answers whether there is nothing left to ask: the server gives roads
 * only to who records his drive, and the drive's id may still be on its way.
 */
export async function load(areas: Address[]) {
  const missing = areas.filter((area) => !get(area));
  if (!missing.length) return true;
  await MyLocationInfo.needRouteId();
  const lineId = MyLocationInfo.recording?.lineId;
  const answer = lineId && (await answerOf(MyRPC.getTraffRemoteService().getAllRoadLineInfo, missing, lineId));
  if (!answer) return false;
  for (const roads of answer) {
    if (!roads) continue;
    expiry = roads.clientRoadLineTime || expiry;
    put(roads);
  }
  return true;
}
