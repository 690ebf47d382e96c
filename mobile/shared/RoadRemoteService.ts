import { Address } from "./model/baidu/Address";
import { BMapPoint } from "./model/cb/BMapPoint";
import { MyRoadLineInfo } from "./model/cb/MyRoadLineInfo";
import { UploadAccidentRequest } from "./model/UploadAccidentRequest";
import { listOf, method, one, plainInteger, service, text } from "./wire";

/** Recorded routes, accidents and rescue. */
export const RoadRemoteService = service("RoadRemoteService", "road", "CA9DDC15A89B2F982F88D9C7D1E27C73", {
  /** The areas that the points lie in. */
  getLocation: method([listOf(BMapPoint)], listOf(Address)),

  // Recorded routes

  /** User id. */
  getMyRoadLineInfo: method([text], listOf(MyRoadLineInfo)),
  /** User id. */
  getMyAllRoadLineInfo: method([text], listOf(MyRoadLineInfo)),
  /** Kind, user id and "yyyyMMdd", joined by "_": how many routes have got their number under this key. */
  getRoadLineNum: method([text], plainInteger),
  uploadMyRoadLine: method([one(MyRoadLineInfo)]),
  /** Sent again and again while the trip lasts. */
  shareMyRoadLine: method([one(MyRoadLineInfo)]),
  /** Route id, start street or null, end street or null; without either the route is closed. */
  modifyMyRoadLine: method([text, text, text]),
  /** Route id, user id. */
  DelRoadLineInfo: method([text, text]),

  // Accidents and rescue

  uploadAccident: method([one(UploadAccidentRequest)]),
  uploadRoadRescue: method([one(UploadAccidentRequest)]),
  getRoadRescuePhoneNo: method([], text),
});
