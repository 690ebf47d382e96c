import { integer, record, text } from "../wire";

/** A bank card bound to the account. */
export class UCardInfo extends record("com.ketrel.mobile.shared.model.UCardInfo/2067457764", {
  bankName: text,
  cardNo: text,
  /** Shown right after `bankName`. */
  bankNote: text,
  id: integer,
  spare1: text,
  /** Driving licence of the card's holder. */
  holderJszh: text,
  spare2: integer,
  spare3: text,
}) {}
