import type { SspImage } from "../../shared/model/miravssp/SspImage";
import { date, jsonRecord, long, number, recordsOf, text } from "../core/store/JsonRecordFactory";
import * as DateUtil from "../core/util/DateUtil";

/** How the server writes times of snapshots. */
export const timePattern = "yyyyMMddHHmmss";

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

export const toSnapshot = ({ createTime, userId, picType, picPath, photoId, ...image }: SspImage) =>
  MiravEventPoint.of({
    lat: image.lat,
    lng: image.lng,
    direction: image.direction,
    type: picType,
    userid: userId,
    id: photoId,
    imagePath: picPath,
    smallPic: image.smallPic,
    eventtime: toTime(createTime),
  });

/** One whose time can't be read counts as new. */
function toTime(text: string | null) {
  try {
    return DateUtil.parse(timePattern, text ?? "");
  } catch {
    return new Date();
  }
}
