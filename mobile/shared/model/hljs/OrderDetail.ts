import { flag, integer, record, text } from "../../wire";

/** An order of a mirror. */
export class OrderDetail extends record("com.ketrel.mobile.shared.model.hljs.OrderDetail/172222392", {
  activeCode: text,
  /** "01" has an activation code, "02" is active; null or "00" neither. */
  activeState: text,
  /** Codes of the vehicle's model and brand; "-1" is another one. */
  carModel: text,
  carPp: text,
  /** Plate number. */
  hphm: text,
  id: text,
  /** Needs no installation point. */
  installFree: flag,
  /** Code of the installation point. */
  installPoint: text,
  /** "01" is installed; null or "00" is not. */
  installState: text,
  other: text,
  /** The phone number with which it was bought. */
  phone: text,
  userId: integer,
  userName: text,
}) {}
