import { date, jsonRecord, recordsOf, text } from "../core/store/JsonRecordFactory";

/** An outlet where toll cards are sold and checked. */
export class EtcYywd extends jsonRecord({
  /** Address and phone number, as markup. */
  answer: text,
  /** Its name. */
  problem: text,
  /** Its district. */
  type: text,
  lastModified: date,
}) {}

/** All outlets, as the server sent them, for the day. */
export class EtcYywdInfo extends jsonRecord({ lastModified: date, list: recordsOf(EtcYywd) }) {
  static readonly storageKey = 'EtcYywdInfo.{"list":[]}';
}
