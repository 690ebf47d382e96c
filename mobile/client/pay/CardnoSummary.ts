import { date, jsonRecord, text } from "../core/store/JsonRecordFactory";
import { phoneKeyed } from "../core/store/phoneKeyed";

/** The bank card with which a user wanted to pay last. */
export class CardnoSummary extends jsonRecord({
  /** Its number without blanks. */
  cardno: text,
  phoneno: text,
  lastModified: date,
}) {
  static readonly isProtected = true;
  static readonly storageKey = phoneKeyed("CardnoSummary");
}
