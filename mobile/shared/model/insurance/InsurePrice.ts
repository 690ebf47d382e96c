import { date, double, flag, integer, record, text } from "../../wire";

/** An insurance quote in the store's list. */
export class InsurePrice extends record("com.ketrel.mobile.shared.model.insurance.InsurePrice/1241688807", {
  /** Plate number. */
  carNo: text,
  carType: text,
  carUid: integer,
  createTime: date,
  id: integer,
  /** The manager's name, phone number and id. */
  insureName: text,
  insurePhone: text,
  insureUid: integer,
  isClientApply: flag,
  isValid: flag,
  /** What is insured, one item a line. */
  items: text,
  lastModified: date,
  lastOpenAppTime: date,
  /** Discounts, one a line. */
  mark: text,
  /** In yuan. */
  totalMoney: double,
  type: text,
  updateTime: date,
}) {
  static override readonly arrayNumber = 2967662228;
}
