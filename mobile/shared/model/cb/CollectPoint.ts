import { date, double, record } from "../../wire";

/** A point near which road events are wanted. */
export class CollectPoint extends record("com.ketrel.mobile.shared.model.cb.CollectPointsRequest$Point/1229671793", {
  accuracy: double,
  altitude: double,
  altitudeAccuracy: double,
  collectTime: date,
  heading: double,
  latitude: double,
  longitude: double,
  speed: double,
}) {
  static override readonly arrayNumber = 3083172933;
}
