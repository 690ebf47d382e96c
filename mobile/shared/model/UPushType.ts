import { record, text } from "../wire";

/** The name of one kind of pushed message. */
export class UPushType extends record("com.ketrel.mobile.shared.model.UPushType/3429697735", {
  code: text,
  name: text,
}) {}
