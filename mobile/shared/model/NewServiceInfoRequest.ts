import { date, integer, record, text } from "../wire";

/** Asks what is new since the app last looked. */
export class NewServiceInfoRequest extends record("com.ketrel.mobile.shared.model.NewServiceInfoRequest/3838102938", {
  lastInsureTime: date,
  /** The same time again. */
  lastInsureTime2: date,
  lastAdviseTime: date,
  city: text,
  cityCode: text,
  lastServiceTime: date,
  hphm: text,
  insureUid: integer,
  lastNewsTime: date,
  phoneNo: text,
  lastPushTime: date,
  /** The key of a `ServiceInfo`, to ask about that one only. */
  service: text,
  userId: integer,
}) {}
