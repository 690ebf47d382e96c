import { plainInteger, record, text } from "../wire";

/** A driving licence. Its days are "yyyy-MM-dd". */
export class JszResponse extends record("com.ketrel.mobile.shared.model.JszResponse/3397382904", {
  /** Day of first issue; on this day of the year the penalty points are cleared. */
  cclzrq: text,
  /** Archive number. */
  dabh: text,
  /** The holder's telephone. */
  dh: text,
  /** Issuing office. */
  fzjg: text,
  /** Penalty points of this year. */
  ljjf: plainInteger,
  /** The holder's contact. */
  lxfs: text,
  /** The holder's identity number, which is the licence number too. */
  sfzmhm: text,
  /** The holder's name. */
  xm: text,
  /** First and last day of validity. */
  yxqs: text,
  yxqz: text,
  /** Permitted vehicle classes. */
  zjcx: text,
  /** The holder's address and its region code. */
  zsxxdz: text,
  zsxzqh: text,
}) {}
