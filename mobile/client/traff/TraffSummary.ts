import { date, jsonRecord, plainNumber, recordsOf, text } from "../core/store/JsonRecordFactory";

/** What the last query found for a vehicle. */
export class VehicleSummary extends jsonRecord({
  /** What is owed, in yuan. */
  amount: plainNumber,
  /** Violations. */
  count: plainNumber,
  /** Penalty points of those that a camera has seen. */
  score: plainNumber,
  /** The plate as it was asked for. */
  hphm: text,
  /** End of the inspection, "yyyy-MM-dd HH:mm:ss" with or without ".0". */
  yxqz: text,
  lastModified: date,
}) {}

/** The vehicles that a user has asked for, in the order of the first time. Guests share one record. */
export class TraffSummary extends jsonRecord({
  phoneno: text,
  lastModified: date,
  summarys: recordsOf(VehicleSummary),
}) {
  static readonly storageKey = (phoneno: string) => `TraffSummary.${JSON.stringify({ phoneno, summarys: [] })}`;
}
