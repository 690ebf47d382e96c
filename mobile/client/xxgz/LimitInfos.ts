import { cityKeyed } from "../core/local/LocalCityKey";
import { date, innerListOf, jsonRecord, recordsOf, text } from "../core/store/JsonRecordFactory";

export class LimitInfo extends jsonRecord({
  /** "yyyy-MM-dd". */
  queryDate: text,
  lastModified: date,
  /** The answer of `getVehicleLimitLine2` as it came. */
  info: innerListOf(text),
}) {}

/** What a city restricts, one entry a day. It holds for the day on which the record was made. */
export class LimitInfos extends jsonRecord({
  lastModified: date,
  infos: recordsOf(LimitInfo),
}) {
  static readonly storageKey = cityKeyed("LimitInfos");
}
