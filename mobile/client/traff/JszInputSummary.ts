import { date, jsonRecord, text } from "../core/store/JsonRecordFactory";
import { phoneKeyed } from "../core/store/phoneKeyed";

const typed = {
  /** Archive number. */
  dabh: text,
  /** Number of the licence. */
  jszh: text,
  phoneno: text,
  lastModified: date,
};

/** What a user has typed last to ask for his own licence. */
export class MyJszInputSummary extends jsonRecord(typed) {
  static readonly isProtected = true;
  static readonly storageKey = phoneKeyed("MyJszInputSummary");
}

/** What a user has typed last to ask for somebody else's licence. */
export class OtherJszInputSummary extends jsonRecord(typed) {
  static readonly isProtected = true;
  static readonly storageKey = phoneKeyed("OtherJszInputSummary");
}
