import { MyEventPointReleaseInfo } from "../../shared/model/cb/MyEventPointReleaseInfo";
import { date, jsonForm, jsonRecord, number, recordsOf, text } from "../core/store/JsonRecordFactory";

export const ownReport = jsonForm(MyEventPointReleaseInfo, {
  lat: number,
  lng: number,
  EType: number,
  type: number,
  city: text,
  district: text,
  eventContent: text,
  eventId: text,
  eventName: text,
  name: text,
  picture: text,
  province: text,
  userId: text,
  endTime: date,
  lastModified: date,
  startTime: date,
});

/** What the users of this phone have reported of the roads, with or without a photo. */
export class MyUploadList extends jsonRecord({ lastModified: date, list: recordsOf(ownReport) }) {
  static readonly storageKey = 'MyUploadList.{"list":[]}';
}
