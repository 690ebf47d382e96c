import { constant, record, text } from "../wire";

/** Asks for a driving licence. */
export class JszRequest extends record("com.ketrel.mobile.shared.model.JszRequest/1309548123", {
  extraText: text,
  /** Archive number of the licence. */
  dabh: text,
  /** Whether violations or the licence itself are wanted. */
  jszFlow: constant("com.ketrel.mobile.shared.model.JszRequest$JszFlow/1447316537", ["surveil", "jsz"]),
  /** Whose licence it is. */
  jszType: constant("com.ketrel.mobile.shared.model.JszRequest$JszType/3864138828", ["me", "other"]),
  jszh: text,
  validatecode: text,
}) {
  override jszFlow: "surveil" | "jsz" | null = "surveil";
}
