import { date, flag, integer, record, text } from "../../wire";

/** A vehicle and its insurance. */
export class CarInfo extends record("com.ketrel.mobile.shared.model.insurance.CarInfo/2084162232", {
  /** Vehicle identification number. */
  carFrameNo: text,
  /** Plate number. */
  carNo: text,
  carOwner: text,
  /** Plate type, a code of `Hpzl`. */
  carType: text,
  createTime: date,
  /** The manager who entered the vehicle. */
  importInsureUid: integer,
  insureExpireDay: text,
  isValid: flag,
  lastModified: date,
  lastOpenAppTime: date,
  updateTime: date,
}) {
  static override readonly arrayNumber = 1414232692;
}
