import { record, text } from "../wire";

/** What a vehicle that pays by the year owes for one year, as it travels; screens read `EtcYearArrears`. */
export class EtcPaymentResp extends record("com.ketrel.mobile.shared.model.EtcPaymentResp/2558599535", {
  amountDue: text,
  lateFee: text,
  spare1: text,
  spare2: text,
  spare3: text,
  spare4: text,
  ticketFee: text,
  year: text,
}) {}
