import { date, jsonRecord, recordsOf, text } from "../store/JsonRecordFactory";

export class CityInfo extends jsonRecord({
  name: text,
  type: text,
  /** The region code. */
  value: text,
  lastModified: date,
}) {}

/** The city chosen last, and those to choose from. */
export class LocalCitys extends jsonRecord({
  city: text,
  lastModified: date,
  cityList: recordsOf(CityInfo),
}) {
  static readonly storageKey = 'LocalCitys.{"cityList":[]}';
}
