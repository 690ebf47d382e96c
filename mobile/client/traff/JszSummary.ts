import { date, jsonRecord, plainNumber, text } from "../core/store/JsonRecordFactory";
import { phoneKeyed } from "../core/store/phoneKeyed";

/** A user's licence and its violations, as the last queries have shown them. */
export class JszSummary extends jsonRecord({
  /** Fines and late fees of the violations, in fen. */
  score: plainNumber,
  /** Violations. */
  count: plainNumber,
  /** Penalty points of this year. */
  ljjf: plainNumber,
  phoneno: text,
  /** Number of the licence. */
  sfzmhm: text,
  /** The holder's name. */
  xm: text,
  /** First and last day of validity. */
  yxqs: text,
  yxqz: text,
  /** Permitted vehicle classes. */
  zjcx: text,
  lastModified: date,
}) {
  static readonly isProtected = true;
  static readonly storageKey = phoneKeyed("JszSummary");
}
