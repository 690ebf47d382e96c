import { date, plainInteger, record, text } from "../../wire";

/** An insurance quote in the chat and in the history of quotes. */
export class InsurePriceResp extends record("com.ketrel.mobile.shared.model.insurance.InsurePriceResp/243160760", {
  /** Plate number. */
  carNo: text,
  carType: text,
  createTime: text,
  id: text,
  /** Address of the manager's picture. */
  imageUrl: text,
  /** The manager's name, phone number and id. */
  insureName: text,
  insurePhone: text,
  insureUid: plainInteger,
  isClientApply: text,
  /** A code of `IsValid`. */
  isValid: text,
  /** What is insured, one item a line. */
  items: text,
  lastModified: date,
  lastOpenAppTime: date,
  /** Discounts, one a line. */
  mark: text,
  /** In yuan. */
  totalMoney: text,
  updateTime: text,
  userId: plainInteger,
}) {
  static override readonly arrayNumber = 2386893320;
}
