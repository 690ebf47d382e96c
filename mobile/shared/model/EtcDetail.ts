import { listOf, record } from "../wire";
import { EtcPaymentResp } from "./EtcPaymentResp";
import type { EtcYearArrears } from "./EtcYearArrears";

/** The years for which a vehicle owes tolls. */
export class EtcDetail extends record("com.ketrel.mobile.shared.model.EtcDetail/629833165", {
  details: listOf(() => EtcPaymentResp),
}) {
  override details: EtcPaymentResp[] | null = [];

  get years(): EtcYearArrears[] {
    return (this.details ?? []).map((row) => ({
      year: row.year ?? "",
      amountDue: Number(row.amountDue),
      ticketFee: Number(row.ticketFee),
      lateFee: Number(row.lateFee),
    }));
  }
}
