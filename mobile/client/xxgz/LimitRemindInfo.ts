import { cityKeyed } from "../core/local/LocalCityKey";
import { date, jsonRecord, text } from "../core/store/JsonRecordFactory";

/** What today's restrictions mean for a user's vehicle, in one line. */
export class LimitRemindInfo extends jsonRecord({
  /** Null for a plate without a digit. */
  info: text,
  /** "yyyy-MM-dd". */
  queryDate: text,
  /** The same day with the time at which the line was written. */
  showDate: text,
  lastModified: date,
}) {
  static readonly storageKey = cityKeyed("LimitRemindInfo");
}
