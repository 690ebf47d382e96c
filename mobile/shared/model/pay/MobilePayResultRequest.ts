import { record, text } from "../../wire";

/** Asks what became of a payment. */
export class MobilePayResultRequest extends record(
  "com.ketrel.mobile.shared.model.pay.MobilePayResultRequest/408087653",
  {
    /** What the phone's payment control reported. */
    payResult: text,
    respFirst: text,
    respSecond: text,
    /** A code of `PayType`. */
    paytype: text,
  },
) {}
