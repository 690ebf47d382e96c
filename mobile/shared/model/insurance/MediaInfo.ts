import { bytes, date, record, text } from "../../wire";

/** Describes a picture that is sent in the chat. */
export class MediaInfo extends record("com.ketrel.mobile.shared.model.insurance.MediaInfo/1960739504", {
  data: bytes,
  /** "jpg" or "png". */
  format: text,
  lastModified: date,
  lastOpenAppTime: date,
}) {}
