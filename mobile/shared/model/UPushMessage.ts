import { date, integer, record, text } from "../wire";

/** A message that the server pushed to the user. */
export class UPushMessage extends record("com.ketrel.mobile.shared.model.UPushMessage/2767149496", {
  /** The message as its own page shows it. */
  contentTemplate: text,
  /** "0" for a message that came through. */
  errCode: text,
  errMsg: text,
  /** The `UPushTypeGroup` it belongs to. */
  groupId: integer,
  loadTime: date,
  /** The message in one line. */
  previewTemplate: text,
  pushId: integer,
  pushMessage: text,
  pushParms: text,
  pushPlatformId: text,
  /** "yyyy-MM-dd HH:mm:ss". */
  pushTime: text,
  /** Holds "YJHF" for a reply to the user's feedback. */
  pushTypeId: text,
  /** A `ReadStatus`. */
  readStauts: integer,
  titleTemplate: text,
  userId: integer,
}) {
  override loadTime: Date | null = new Date();
}
