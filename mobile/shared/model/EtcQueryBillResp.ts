import { one, record } from "../wire";
import { EtcDetail } from "./EtcDetail";
import { EtcSummary } from "./EtcSummary";

/** The toll card bill of a vehicle. */
export class EtcQueryBillResp extends record("com.ketrel.mobile.shared.model.EtcQueryBillResp/503150206", {
  etcDetail: one(() => EtcDetail),
  etcSummary: one(() => EtcSummary),
}) {}
