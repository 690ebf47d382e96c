import { plainFlag, plainInteger, plainLong, record, text } from "../wire";

/** The toll card account of a vehicle. Amounts are in fen. */
export class EtcSummary extends record("com.ketrel.mobile.shared.model.EtcSummary/1576782739", {
  /** Vehicle class, a code of `EtcCarType`. */
  cx: text,
  /** The owner's name. */
  czxm: text,
  spare1: text,
  spare2: text,
  spare3: plainInteger,
  spare4: plainLong,
  /** Plate number. */
  hphm: text,
  spare5: text,
  spare6: plainLong,
  spare7: text,
  userNo: text,
  annualTicketFee: plainLong,
  /** Number of the device in the vehicle. */
  obu: text,
  arrears: plainLong,
  spare8: text,
  spare9: text,
  spare10: text,
  spare11: plainFlag,
  annualTicketAllowed: plainFlag,
  prepayAllowed: plainFlag,
  balance: plainLong,
  spare12: text,
  spare13: text,
  lateFee: plainLong,
}) {}
