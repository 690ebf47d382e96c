import { record, text } from "../wire";

/** The owner of a mirror, with vehicle, insurer and second driver. */
export class HljsRegisterData extends record("com.ketrel.mobile.shared.model.HljsRegisterData/2889119282", {
  carType: text,
  /** Vehicle identification number. */
  clsbdh: text,
  otherDabh: text,
  /** Archive number and number of the owner's driving licence. */
  dabh: text,
  jszh: text,
  phone: text,
  name: text,
  /** Plate number. */
  hphm: text,
  /** The code of an `HljsInsurance`. */
  insureCode: text,
  insureName: text,
  otherJszh: text,
  /** The mirror's order. */
  orderId: text,
  otherPhone: text,
  otherName: text,
  userId: text,
}) {}
