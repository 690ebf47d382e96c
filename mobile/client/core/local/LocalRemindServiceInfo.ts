import { date, innerListOf, jsonRecord, number, recordsOf, text } from "../store/JsonRecordFactory";
import { cityKeyed } from "./LocalCityKey";

export class RemindServiceInfo extends jsonRecord({
  /** The key of the service. */
  service: text,
  lastModified: date,
  /** The ids of the reminders that are new, newest first. */
  list: innerListOf(number),
}) {}

/** The new reminders of each service. */
export class LocalRemindServiceInfo extends jsonRecord({
  lastModified: date,
  remindServiceInfoList: recordsOf(RemindServiceInfo),
}) {
  static readonly storageKey = cityKeyed("LocalRemindServiceInfo");
}
