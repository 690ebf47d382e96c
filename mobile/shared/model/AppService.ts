import { integer, record, text } from "../wire";

/** A service that is switched on for a city. */
export class AppService extends record("com.ketrel.mobile.shared.model.AppService/2208747136", {
  /** The city's region code. */
  cityValue: text,
  cityName: text,
  /** The key of a `ServiceInfo`. */
  serviceValue: text,
  spare1: integer,
  /** The title on the service's button. */
  serviceName: text,
  spare2: text,
  spare3: integer,
}) {}
