import { double, integer, record, text } from "../wire";

/** A place where small accidents are settled quickly. */
export class ClaimDetail extends record("com.ketrel.mobile.shared.model.ClaimDetail/4035823044", {
  code: integer,
  latitude: double,
  longitude: double,
  name: text,
  /** Address. */
  placeName: text,
  telNo: text,
}) {
  static override readonly arrayNumber = 230845152;
}
