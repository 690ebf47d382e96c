import { UPushMessage } from "../../../shared/model/UPushMessage";
import { date, jsonForm, jsonRecord, number, recordsOf, text } from "../store/JsonRecordFactory";
import { cityKeyed } from "./LocalCityKey";

const pushMessage = jsonForm(UPushMessage, {
  groupId: number,
  pushId: number,
  readStauts: number,
  userId: number,
  contentTemplate: text,
  errCode: text,
  errMsg: text,
  previewTemplate: text,
  pushMessage: text,
  pushParms: text,
  pushPlatformId: text,
  pushTime: text,
  pushTypeId: text,
  titleTemplate: text,
  loadTime: date,
});

/** The messages that the server pushed for one service. */
export class LocalPushMsgInfoStore extends jsonRecord({
  lastModified: date,
  lastOpenAppTime: date,
  readPushMsgs: recordsOf(pushMessage),
  unReadPushMsgs: recordsOf(pushMessage),
}) {
  static readonly storageKey = cityKeyed("LocalPushMsgInfoStore");
}
