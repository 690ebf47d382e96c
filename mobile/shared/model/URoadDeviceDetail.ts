import { record, text } from "../wire";

/** A camera of a saved route. */
export class URoadDeviceDetail extends record("com.ketrel.mobile.shared.model.URoadDeviceDetail/4076091582", {
  /** The names of the two roads that cross here are `caption1` and `caption2`. */
  caption1: text,
  district: text,
  /** Pictures and videos are asked for by this and the direction. */
  addressId: text,
  picName: text,
  /** Counted from 1. */
  direction: text,
  caption2: text,
}) {}
