import { date, integer, record, text } from "../wire";

/** A reply to the user's feedback. */
export class AdviseComment extends record("com.ketrel.mobile.shared.model.AdviseComment/3658995811", {
  /** The `UadviseComment` replied to. */
  adviseId: integer,
  commentId: integer,
  commentText: text,
  operatTime: date,
  showStatus: integer,
  /** The new state of the message replied to. */
  status: integer,
  username: text,
}) {}
