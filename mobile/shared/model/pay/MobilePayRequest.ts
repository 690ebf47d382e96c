import { either, integer, mapOf, record, text } from "../../wire";

/** One payment: what for, how much and how. */
export class MobilePayRequest extends record("com.ketrel.mobile.shared.model.pay.MobilePayRequest/3475043010", {
  /** The name of a `BusinessPicType`. */
  businessName: text,
  /** A `PaymentMsgType`. */
  paymentMsgType: text,
  typeno: text,
  /** In fen; 0 settles the business without a payment. */
  amount: integer,
  /** What the business needs to know; its "Amount" is a number. */
  params: mapOf(text, either(text, integer)),
  spare1: text,
  institueId: text,
  /** A code of `PayType`. */
  paytype: text,
  businessCode: text,
}) {}
