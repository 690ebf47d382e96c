import { AddressAndDeviceInfo } from "./model/AddressAndDeviceInfo";
import { AddressAndDeviceInfoV2 } from "./model/AddressAndDeviceInfoV2";
import { URoadDeviceDetail } from "./model/URoadDeviceDetail";
import { URoadLineInfo } from "./model/URoadLineInfo";
import { integer, listOf, mapOf, method, service, sortedMapOf, text } from "./wire";

/** Road cameras, and the routes along them that the user saved. */
export const RouteRemoteService = service("RouteRemoteService", "route", "60EC3825702D16E8B0A2336EFBAE7CAE", {
  getAddressLablesV3: [
    /** All crossings with cameras. */
    method([], listOf(AddressAndDeviceInfoV2)),
    /** Province, city. */
    method([text, text], listOf(AddressAndDeviceInfoV2)),
  ],
  /** Addresses of the cameras, their directions from 0, both joined by ","; "pic" or "video". */
  getRoadPicAndVideoV2: method([text, text, text], mapOf(text, text)),
  /** Titles of the crossings whose videos cost nothing. */
  getFreeVideoRoad: method([], listOf(text)),

  getMyRoadLineInfo: method([], listOf(URoadLineInfo)),
  /** Route id. */
  getRoadDeviceDetail: method([text], listOf(URoadDeviceDetail)),
  /** Name of the route, its crossings by their place in it from 0. */
  saveMyRoadLineInfo: method([text, sortedMapOf(integer, AddressAndDeviceInfo)]),
  /** Route id. */
  delMyRoadLineInfo: method([text]),
});
