import { date, jsonRecord, text } from "../store/JsonRecordFactory";

/** Who last logged in on this phone. The phone number stays after a logout, for the login screens. */
export class LocalUserInfo extends jsonRecord({
  phoneno: text,
  /** Says whose login is remembered; the server's own key never lies on the phone. */
  pwkey: text,
  lastModified: date,
  lastOpenAppTime: date,
}) {
  static readonly storageKey = "LocalUserInfo.{}";
  static readonly isProtected = true;
}
