import { cityKeyed } from "../core/local/LocalCityKey";
import { date, jsonRecord, recordsOf, text } from "../core/store/JsonRecordFactory";

/** Where cars are often parked illegally. */
export class GfwtAddress extends jsonRecord({
  /** Where the map finds the address. */
  city: text,
  /** How often the police were there of late. */
  counts: text,
  wfdz: text,
  lastModified: date,
}) {}

/** A city's places with much illegal parking (高发违停), for the day. */
export class GfwtAddressInfo extends jsonRecord({
  lastModified: date,
  list: recordsOf(GfwtAddress),
}) {
  static readonly storageKey = cityKeyed("GfwtAddressInfo");
}
