import { integer, record, text } from "../wire";

/** Whether the user wants one kind of reminder. */
export class UUserPushType extends record("com.ketrel.mobile.shared.model.UUserPushType/1990343783", {
  Id: integer,
  /** The vehicle that the reminder is about. */
  InfoId: integer,
  /** A code of `PushType`. */
  PushTypeId: text,
  /** 0 is on, 1 is off. */
  Status: integer,
  UserId: integer,
}) {
  static override readonly arrayNumber = 3258948519;
}
