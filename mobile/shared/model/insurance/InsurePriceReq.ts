import { date, record, text } from "../../wire";

/** What a user wants a quote for. */
export class InsurePriceReq extends record("com.ketrel.mobile.shared.model.insurance.InsurePriceReq/3257349465", {
  address: text,
  /** Plate number. */
  carNo: text,
  carOwner: text,
  /** A code of `UserSex`. */
  carOwnersex: text,
  /** A `ChatType`. */
  chattype: text,
  lastModified: date,
  lastOpenAppTime: date,
}) {}
