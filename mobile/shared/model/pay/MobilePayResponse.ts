import { record, text } from "../../wire";

/** A payment that the server has prepared. */
export class MobilePayResponse extends record("com.ketrel.mobile.shared.model.pay.MobilePayResponse/2425795918", {
  /** Both go back to the server in `MobilePayResultRequest`. */
  respFirst: text,
  respSecond: text,
  /** What the phone's payment control pays. */
  payToken: text,
}) {}
