import { plainInteger, record, text } from "../wire";

/** An insurer to choose when a mirror's owner registers. */
export class HljsInsurance extends record("com.ketrel.mobile.shared.model.HljsInsurance/2441092194", {
  name: text,
  spare1: text,
  spare2: text,
  spare3: plainInteger,
  code: text,
}) {}
