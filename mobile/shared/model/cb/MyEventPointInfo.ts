import { date, double, integer, record } from "../../wire";

/** A road event that a user reported on a recorded route. */
export class MyEventPointInfo extends record("com.ketrel.mobile.shared.model.cb.MyEventPointInfo/2541942951", {
  lastModified: date,
  lat: double,
  lng: double,
  /** A code of `UploadType`. */
  type: integer,
}) {
  static override readonly arrayNumber = 4171327931;
}
