import { date, integer, long, record, text } from "../wire";

/** An online transaction of the user. */
export class VOlinePay extends record("com.ketrel.mobile.shared.VOlinePay/686257044", {
  spare1: text,
  /** "00" done, "90" and "92" being confirmed, "10" and "13" failed. */
  tradeStatus: text,
  spare2: long,
  /** A code of `BusinessPicType`. */
  businessType: text,
  id: text,
  spare3: integer,
  tradeTime: date,
  spare4: text,
  spare5: text,
  spare6: text,
  spare7: text,
  /** A JSON object; its "Amount" is in fen. */
  params: text,
  spare8: text,
  spare9: text,
  spare10: text,
  spare11: text,
  spare12: text,
  spare13: text,
  spare14: text,
  spare15: text,
  spare16: integer,
}) {}
