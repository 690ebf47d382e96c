import { date, jsonRecord, number, text } from "../store/JsonRecordFactory";

/** What the home page shows of a user's vehicle and driving licence. */
export class CarAndJszInfo extends jsonRecord({
  /** The licence's penalty points of this year. */
  ljjf: number,
  /** Unhandled violations of the vehicle. */
  wfCount: number,
  hphm: text,
  /** Number of the licence. */
  jsz: text,
  /** Day of the licence's first issue. */
  jszcclzrq: text,
  /** First day of its validity. */
  jszyxqs: text,
  phoneNo: text,
  /** End of the vehicle's inspection, "yyyy-MM-dd HH:mm:ss" with or without ".0". */
  yxqz: text,
  lastModified: date,
}) {
  static readonly isProtected = true;
  static readonly storageKey = (phoneNo: string) => `CarAndJszInfo.${JSON.stringify({ phoneNo })}`;
}
