import { date, jsonRecord, number, recordsOf, text } from "../core/store/JsonRecordFactory";
import { unsentKey } from "./unsentKey";

/** A drive of which the server lacks something. Points and events are packed as they travel. */
export class UnsentDrive extends jsonRecord({
  userId: number,
  lineId: text,
  startTime: date,
  endTime: date,
  startStreet: text,
  endStreet: text,
  /** In metres. */
  distance: number,
  /** Its first and its last point. */
  ends: text,
  /** The points that the server has not got. */
  news: text,
  events: text,
}) {}

/** They wait for the network, also when the app is closed meanwhile. */
export class UnsentDrives extends jsonRecord({ lastModified: date, list: recordsOf(UnsentDrive) }) {
  static readonly storageKey = unsentKey;
  static readonly isProtected = true;
}
