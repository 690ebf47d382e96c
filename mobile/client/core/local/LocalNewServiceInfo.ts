import { date, jsonRecord, number, recordsOf, text } from "../store/JsonRecordFactory";
import { cityKeyed } from "./LocalCityKey";

export class NewServiceInfo extends jsonRecord({
  counts: number,
  /** The newest message. */
  msg: text,
  pushTime: text,
  /** The key of the service. */
  service: text,
  /** When the phone got what is new; none as long as it has only heard of it. */
  lastModified: date,
}) {}

/** How much is new in each service of a city. */
export class LocalNewServiceInfo extends jsonRecord({
  lastModified: date,
  newServiceInfolist: recordsOf(NewServiceInfo),
  /** The time of the newest thing that was counted, as the server wrote it. What is new came later. */
  countedUntil: text,
}) {
  static readonly storageKey = cityKeyed("LocalNewServiceInfo");
}
