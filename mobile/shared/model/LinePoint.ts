import { date, double, record } from "../wire";

/** A point of a recorded route, as the phone located it. */
export class LinePoint extends record("com.ketrel.mobile.shared.model.LinePoint/1214861334", {
  /** In metres. */
  accuracy: double,
  altitude: double,
  altitudeAccuracy: double,
  /** Degrees clockwise from north. */
  heading: double,
  lastModified: date,
  latitude: double,
  longitude: double,
  /** In metres a second. */
  speed: double,
  timestamp: date,
}) {
  static override readonly arrayNumber = 3111442414;
}
