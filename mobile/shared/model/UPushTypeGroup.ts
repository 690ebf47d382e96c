import { integer, record, text } from "../wire";

/** A group of reminders; groups are shown in the order of their numbers. */
export class UPushTypeGroup extends record("com.ketrel.mobile.shared.model.UPushTypeGroup/3009874818", {
  groupId: integer,
  groupName: text,
}) {}
