import { date, flag, innerListOf, jsonRecord, recordsOf, text } from "../store/JsonRecordFactory";

/** One user's gesture lock. */
export class GesturePasswordInfo extends jsonRecord({
  showGesturePassword: flag,
  phoneNo: text,
  lastModified: date,
  /** The digest of the pattern, see `gesturePattern`. Earlier versions kept the pattern's points. */
  gesturePassword: innerListOf(text),
}) {
  override showGesturePassword: boolean | null = false;
}

/** The gesture locks of all users of this phone; for each the first one with the phone number counts. */
export class GesturePasswordList extends jsonRecord({
  lastModified: date,
  gesturePasswordList: recordsOf(GesturePasswordInfo),
}) {
  static readonly storageKey = 'GesturePasswordList.{"gesturePasswordList":[]}';
  static readonly isProtected = true;
}
