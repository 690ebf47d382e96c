import { date, flag, innerListOf, jsonRecord, number, recordsOf, text } from "../store/JsonRecordFactory";

/** One user of this phone, with his gesture lock if he has one. */
export class GesturePasswordInfo extends jsonRecord({
  showGesturePassword: flag,
  phoneNo: text,
  lastModified: date,
  /** The digest of the pattern, see `gesturePattern`. Earlier versions kept the pattern's points. */
  gesturePassword: innerListOf(text),
  /** Whose the number is. Earlier versions only knew the number. */
  userId: number,
}) {
  override showGesturePassword: boolean | null = false;
}

/** All users of this phone; of several with the same phone number the first one counts. */
export class GesturePasswordList extends jsonRecord({
  lastModified: date,
  gesturePasswordList: recordsOf(GesturePasswordInfo),
}) {
  static readonly storageKey = 'GesturePasswordList.{"gesturePasswordList":[]}';
  static readonly isProtected = true;
}
