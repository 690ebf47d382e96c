import { bytes, date, integer, record, text } from "../../wire";

/** An insurance store's offer. */
export class Activityinfo extends record("com.ketrel.mobile.shared.model.insurance.Activityinfo/746461054", {
  content: bytes,
  contents: text,
  createTime: date,
  endDay: text,
  id: integer,
  /** The manager who published it. */
  insureUid: integer,
  isValid: text,
  lastModified: date,
  lastOpenAppTime: date,
  /** Address of the picture. */
  mediaInfo: text,
  name: text,
  orgAddress: text,
  orgName: text,
  startDay: text,
  title: text,
  type: text,
  updateTime: date,
}) {
  static override readonly arrayNumber = 2695199378;
}
