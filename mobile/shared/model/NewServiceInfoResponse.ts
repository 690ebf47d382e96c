import { integer, listOf, record, text } from "../wire";

/** How much is new in one service. */
export class NewServiceInfoResponse extends record("com.ketrel.mobile.shared.model.NewServiceInfoResponse/1254796723", {
  city: text,
  counts: integer,
  /** The newest message. */
  msg: text,
  pushIds: listOf(integer),
  pushTime: text,
  /** The key of the `ServiceInfo`. */
  service: text,
}) {}
