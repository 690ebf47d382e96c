import { Activityinfo } from "./model/insurance/Activityinfo";
import { CarInfo } from "./model/insurance/CarInfo";
import { InsuranceStoreBean } from "./model/insurance/InsuranceStoreBean";
import { InsureChat } from "./model/insurance/InsureChat";
import { InsurePriceResp } from "./model/insurance/InsurePriceResp";
import { Insureuser } from "./model/insurance/Insureuser";
import { MediaInfo } from "./model/insurance/MediaInfo";
import { UserInfo } from "./model/insurance/UserInfo";
import {
  date,
  double,
  flag,
  integer,
  listOf,
  longText,
  method,
  one,
  optional,
  plainDouble,
  plainFlag,
  plainInteger,
  service,
  text,
} from "./wire";

/** Insurance managers, the chat with them, quotes and offers. */
export const InsuranceRemoteServer = service("InsuranceRemoteServer", "insurance", "C6BF79126EE397C7CA174578AC37D199", {
  // Managers

  /** User id. */
  getInsureUserInfo: method([integer], one(Insureuser)),
  /** User id, address, longitude, latitude: the managers near by. */
  getInsureUserList: method([integer, text, double, double], listOf(Insureuser)),
  /** User id, ids of managers or null, phone number of a manager or null, longitude, latitude. */
  getInsureUserByInsureidOrPhoneNo: method(
    [integer, optional(listOf(integer)), text, plainDouble, plainDouble],
    listOf(Insureuser),
  ),
  /** User, id of the manager, true to bind or false to release. */
  bindInsure: method([one(UserInfo), integer, plainFlag]),

  // Chat

  /** User id, id of the manager, time of the manager's newest message held or null for all. */
  getInsureChats: method([plainInteger, plainInteger, text], listOf(InsureChat)),
  /** User id. */
  getNoReadChatInfo: method([integer], listOf(InsureChat)),
  isContainEmoji: method([text], flag),
  /** User id, id of the manager; a text, or a picture and its content in base64. */
  sendMessage: method([plainInteger, plainInteger, text, optional(one(MediaInfo)), longText]),

  // Quotes and offers

  /** User id. */
  getInsurePriceInfo: method([plainInteger], listOf(InsurePriceResp)),
  /** Plate number, owner, user id, id of the manager, a `ChatType`, a `UserSex`, address. */
  sendInsurePriceRequest: method([text, text, plainInteger, plainInteger, text, text, text]),
  /** Plate number, "02". */
  QueryCarInfo: method([text, text], one(CarInfo)),
  /** User id, time of the newest item held, id of the manager, the same time again. */
  getStoreServiceList: method([integer, date, integer, date], listOf(InsuranceStoreBean)),
  /** Id of the offer. */
  getActivityinfoDetail: method([integer], one(Activityinfo)),
});
