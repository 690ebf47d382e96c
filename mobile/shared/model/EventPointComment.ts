import { date, flag, record, text } from "../wire";

/** A comment on a road event. */
export class EventPointComment extends record("com.ketrel.mobile.shared.model.EventPointComment/3731985823", {
  flag: flag,
  content: text,
  /** Event, user and time in milliseconds, joined by "_". */
  commentId: text,
  phoneNo: text,
  time: date,
  spare1: text,
  userId: text,
}) {
  override flag: boolean | null = false;
}
