import { date, jsonRecord, long, number, recordsOf, text } from "../core/store/JsonRecordFactory";

/** A snapshot that the mirror has taken. */
export class MiravEventPoint extends jsonRecord({
  lat: number,
  lng: number,
  /** Degrees clockwise from north. */
  direction: number,
  /** A `MiravEventType` code. */
  type: number,
  userid: long,
  id: text,
  /** Address of the picture in full size. */
  imagePath: text,
  /** A small JPEG picture in base64. */
  smallPic: text,
  eventtime: date,
  lastModified: date,
}) {}

/** A user's snapshots of one type, the newest first. */
export class MiravEventPointInfo extends jsonRecord({ lastModified: date, events: recordsOf(MiravEventPoint) }) {
  static readonly storageKey = ([userId, type]: readonly [userId: number | null, type: number]) =>
    `${type}MiravEventPointInfo${userId}.{"events":[]}`;
}
