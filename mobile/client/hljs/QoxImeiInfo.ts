import { date, jsonRecord, text } from "../core/store/JsonRecordFactory";

/**
 * The serial number of a user's mirror, as this phone knows it. The same record without one, "FristIntoThis", says that the
 * user has read how his mirror was found by itself.
 */
export class QoxImeiInfo extends jsonRecord({ imei: text, lastModified: date }) {
  static readonly storageKey = (name: `${"QoxImeiInfo" | "FristIntoThis"}_${number | null}`) => `${name}.{}`;
}
