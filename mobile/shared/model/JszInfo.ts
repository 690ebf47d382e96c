import { record, text } from "../wire";

/** Whom a driving licence belongs to, checked before a payment with it. */
export class JszInfo extends record("com.ketrel.mobile.shared.model.JszInfo/1425436791", {
  phoneNo: text,
  /** Cards that are known to belong to the licence, joined by "~". */
  cardText: text,
}) {}
