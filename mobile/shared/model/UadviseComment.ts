import { date, integer, record, text } from "../wire";

/** Feedback or a question that the user wrote. */
export class UadviseComment extends record("com.ketrel.mobile.shared.model.UadviseComment/3853332128", {
  adviseId: integer,
  adviseIds: text,
  adviseText: text,
  adviseTime: date,
  /** The key of the `ServiceInfo` asked about. */
  serviceType: text,
  showStatus: integer,
  /** Where it was written. */
  source: text,
  status: integer,
  userId: integer,
}) {
  static override readonly arrayNumber = 2040057374;
}
