import { date, plainFlag, record, text } from "../wire";

/** Asks for a vehicle and its violations. */
export class QuerySurveilRequest extends record("com.ketrel.mobile.shared.model.QuerySurveilRequest/51198903", {
  ciyt: text,
  mobileSource: text,
  mobileVersion: text,
  /** Day of first registration, "yyyy-MM-dd". */
  ccdjrq: text,
  /** Vehicle identification number, or its end. */
  clsbdh: text,
  /** Adds the vehicle to the account. */
  collect: plainFlag,
  enter: plainFlag,
  /** Plate number. */
  hphm: text,
  /** Plate type, a code of `Hpzl`. */
  hpzl: text,
  lastModified: date,
  validatecode: text,
}) {}
