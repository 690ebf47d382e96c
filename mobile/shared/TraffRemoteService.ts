import { AddressLables } from "./model/AddressLables";
import { AllRoadInfo } from "./model/AllRoadInfo";
import { Address } from "./model/baidu/Address";
import { CollectPointsRequest } from "./model/cb/CollectPointsRequest";
import { MyEventPointReleaseInfo } from "./model/cb/MyEventPointReleaseInfo";
import { EventPointReleaseInfo } from "./model/EventPointReleaseInfo";
import { JszInfo } from "./model/JszInfo";
import { JszRequest } from "./model/JszRequest";
import { JszResponse } from "./model/JszResponse";
import { MobilePayRequest } from "./model/pay/MobilePayRequest";
import { QuerySurveilRequest } from "./model/QuerySurveilRequest";
import { QuerySurveilResponse } from "./model/QuerySurveilResponse";
import { QueryViolationResponse } from "./model/QueryViolationResponse";
import { TraffRecord } from "./model/TraffRecord";
import { UUser } from "./model/UUser";
import { UUserVehicleInfo } from "./model/UUserVehicleInfo";
import { Vehicle } from "./model/Vehicle";
import { either, flag, integer, listOf, mapOf, method, one, service, text } from "./wire";

/** Vehicles, violations, driving licences, terminals and the state of the roads. */
export const TraffRemoteService = service("TraffRemoteService", "traff", "E787051C15449BDAD840F1DEE110B6CA", {
  // Vehicles

  addUserVeh: method([one(QuerySurveilRequest)], one(UUser)),
  /** Id of the vehicle. */
  delUserVeh: method([integer], one(UUser)),
  /** User id. */
  getUserVehicleInfo: method([text], listOf(UUserVehicleInfo)),
  queryVehicleInfo: method([one(QuerySurveilRequest)], one(Vehicle)),

  // Violations

  /** The violations of a vehicle. */
  queryTraffs: method([one(QuerySurveilRequest)], one(QuerySurveilResponse)),
  /** The violations of a driving licence. */
  queryViolation: method([one(JszRequest)], one(QueryViolationResponse)),
  /** Number of the penalty notice, last four characters of the licence number. */
  queryPunishBook: method([text, text], one(QueryViolationResponse)),
  /** First four characters of an area code; answers null for a city that is not supported. */
  getCityName: method([text], text),
  /** Answers the "Typeno" and "Paytype" to pay the violation with. */
  queryTraffTypeNo: method([one(MobilePayRequest), one(TraffRecord)], mapOf(text, text)),

  // Driving licences

  queryJsz: method([one(JszRequest)], one(JszResponse)),
  /** Licence, business code of the payment that it is asked for. */
  queryJszWithPayTransCode: method([one(JszRequest), text], one(JszResponse)),
  /** Licence number. */
  checkJszInfo: method([text], one(JszInfo)),
  /** Licence number, archive number, card number: whether the card belongs to the licence. */
  doBankCheck: method([text, text, text], flag),

  // Places and roads

  getAddrssInfo: [
    /** All terminals, joined by "@" with their fields joined by "~". */
    method([], text),
    /** City or its region code: the terminals there. */
    method([text], text),
  ],
  /** "车管所-检测站", "违法处理中心" or null. */
  getExaminedAddr: method([text], listOf(AddressLables)),
  /** Areas, key of the route being recorded. */
  getAllRoadLineInfo: method([listOf(Address), text], listOf(AllRoadInfo)),
  /** The day's events along a route. */
  getEventPointsAllTheDay: method(
    [one(CollectPointsRequest)],
    listOf(either(EventPointReleaseInfo, MyEventPointReleaseInfo)),
  ),

  /** Phone number, "REGISTER", "RETRIEVE", "MODIFYOLD" or "MODIFYNEW"; an empty answer is a refusal. */
  getVerificationCode: method([text, text], text),
});
