import { signatureNumbers } from "../../../../settings.json";
import { date, integer, record, text } from "../../wire";

const name = "com.ketrel.mobile.shared.model.preorders.PreordersQueryResponse";

/** A mirror that was ordered in advance. */
export class PreordersQueryResponse extends record(`${name}/${signatureNumbers[name]}`, {
  /** Deposit in fen. */
  preordermoney: integer,
  /** When it will be delivered, "yyyy-MM-dd HH:mm:ss". */
  scheduleDueTime: text,
  city: text,
  /** Plate number. */
  hphm: text,
  lastModified: date,
  name: text,
  phone: text,
  province: text,
}) {}
