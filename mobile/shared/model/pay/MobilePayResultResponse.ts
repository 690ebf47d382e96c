import { date, integer, record, text } from "../../wire";

/** What became of a payment. */
export class MobilePayResultResponse extends record(
  "com.ketrel.mobile.shared.model.pay.MobilePayResultResponse/2482492437",
  {
    /** In fen. */
    amount: integer,
    spare1: text,
    spare2: text,
    payOrderNo: text,
    /** A code of `OrderStatus`. */
    orderStatus: integer,
    spare3: text,
    spare4: text,
    /** Takes the place of the order state's own text. */
    resultText: text,
    refNo: text,
    tradeTime: date,
  },
) {}
