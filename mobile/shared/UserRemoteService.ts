import { AdviseComment } from "./model/AdviseComment";
import { AllServiceInfosByServiceType } from "./model/AllServiceInfosByServiceType";
import { AppService } from "./model/AppService";
import { Dictionary } from "./model/Dictionary";
import { EventPointComment } from "./model/EventPointComment";
import { NewServiceInfoRequest } from "./model/NewServiceInfoRequest";
import { NewServiceInfoResponse } from "./model/NewServiceInfoResponse";
import { UadviseComment } from "./model/UadviseComment";
import { UCardInfo } from "./model/UCardInfo";
import { UPushMessage } from "./model/UPushMessage";
import { UUser } from "./model/UUser";
import { UUserPushType } from "./model/UUserPushType";
import { VOlinePay } from "./model/VOlinePay";
import { date, flag, integer, listOf, long, longText, mapOf, method, one, plainInteger, service, text } from "./wire";

/** The account, its messages and feedback, and what people say about road events. Passwords are MD5 digests in upper case. */
export const UserRemoteService = service("UserRemoteService", "user", "302D0429A61AB85B8A3BCF618E75CBB9", {
  // Session and account

  /** The user of the server's session. */
  current: method([], one(UUser)),
  /** Phone number, password, `pwkey` right after registering or null. */
  login: method([text, text, text], one(UUser)),
  unLogin: method([]),
  /** Phone number, password. */
  register: method([text, text], one(UUser)),
  /** User id, password. */
  cancelAccount: method([text, text]),
  /** Phone number, code from the text message. */
  checkCode: method([text, text]),
  /** Phone number, new password, code from the text message. */
  resetpw: method([text, text, text], one(UUser)),
  /** Phone number, old password, new password. */
  modifyPw: method([text, text, text]),
  /** User id, old phone number, new phone number, code from the text message. */
  modifyPhoneNo: method([text, text, text, text], one(UUser)),
  /** User id, nickname. */
  modifyUserName: method([text, text]),
  /** User id, picture in base64; answers the picture as stored. */
  modifyUserPic: method([text, longText], text),
  /** City; answers the city as stored. */
  modifyUserCity: method([text], text),

  // Driving licence and bank cards

  /** Phone number, licence number, archive number; answers "0000" when they were stored. */
  modifyJSZAndDABM: method([text, text, text], text),
  /** User id; asks to have the new licence checked. */
  modifyUserJszStatus: method([text]),
  /** Phone number. */
  delJSZ: method([text], one(UUser)),
  /** User id, licence number. */
  unbundlingJszhm: method([text, text], one(UUser)),
  /** Licence number, card number, holder's name, archive number: proves who the user is. */
  userAuthenticate: method([text, text, text, text], one(UUser)),
  /** User id. */
  getUserCardInfo: method([text], listOf(UCardInfo)),
  /** Identity number, card number. */
  saveUesrCardInfo: method([text, text], one(UCardInfo)),
  /** Id of the card. */
  deUserCard: method([integer], one(UUser)),

  // Transactions

  /** First row, number of rows. */
  getUserBusiness: method([integer, integer], listOf(VOlinePay)),
  /** User id, id of the transaction. */
  delUserBusinessRecord: method([text, text]),

  // Messages and reminders

  getPushMessage: [
    /** First row, number of rows (0 for all), read state, group (-1 for all). */
    method([integer, integer, integer, integer], listOf(UPushMessage)),
    /** -1, -1, read state, group, time of the newest message held. */
    method([integer, integer, integer, integer, date], listOf(UPushMessage)),
  ],
  /** Ids of the messages, new read state. */
  updateMessageReadStatus: method([listOf(text), plainInteger]),
  /** Subscriptions, plate number of the vehicle that they are for or null. */
  modifyUserPush: method([listOf(UUserPushType), text], one(UUser)),

  // Feedback and questions

  advise: [
    /** Text, "其他". */
    method([text, text]),
    /** Text, "服务咨询", service key; answers the id of the question. */
    method([text, text, text], text),
  ],
  isContainEmoji: method([text], flag),
  getUadviseComments: [
    /** Name of the traffic police. */
    method([text], listOf(UadviseComment)),
    /** Name of the traffic police, service key, time of the newest question held. */
    method([text, text, date], listOf(UadviseComment)),
  ],
  /** The user's feedback, name of the traffic police. */
  getComments: method([listOf(UadviseComment), text], listOf(AdviseComment)),
  /** The user's questions about one service, name of the traffic police. */
  getComments1: method([listOf(UadviseComment), text], listOf(AdviseComment)),
  /** `adviseId`. */
  delAdvise: method([integer]),
  /** `commentId`. */
  delComment: method([integer]),

  // City and home page

  getCitys: method([], listOf(Dictionary)),
  /** City, or null for all. */
  getAppServices: method([text], listOf(AppService)),
  /** One map: city → service key → what is new. */
  getServiceInfosV2: method([one(NewServiceInfoRequest)], listOf(mapOf(text, mapOf(text, NewServiceInfoResponse)))),
  getAllServiceInfosByServiceTypeV2: method([one(NewServiceInfoRequest)], one(AllServiceInfosByServiceType)),
  /** A `QueryCarBelongType`; answers prefixes of plate numbers. */
  getCarBelong: method([text], listOf(text)),
  /** "yyyy-MM-dd", city: the day's restrictions, each entry the text of a JSON object. */
  getVehicleLimitLine2: method([text, text], listOf(text)),
  /** "yyyy-MM-dd". */
  getCurrentDate: method([], text),
  /** "yyyy-MM-dd HH:mm:ss". */
  getCurrentTime: method([], text),

  // Road events: the first argument is the event's id

  /** Page, from 0. */
  getXclkComment: method([text, plainInteger], listOf(EventPointComment)),
  getXclkCommentCount: method([text], long),
  saveXclkComment: method([one(EventPointComment)], one(EventPointComment)),
  getXclkShareSum: method([text], long),
  addXclkShareSum: method([text], long),
  getZanValue: method([text], integer),
  /** Event id, id of the phone: whether this phone likes the event. */
  getZanState: method([text, text], flag),
  /** Event id, id of the phone. */
  addZanValue: method([text, text], flag),

  // Experience points

  /** Name of an `ExpType`, null; answers what is left, negative when that is too little. */
  newExp: method([text, text], integer),
  /** User id: whether today's road videos are paid for. */
  getVideoExp: method([text], flag),
  /** User id. */
  updateVideoExp: method([text]),
});
