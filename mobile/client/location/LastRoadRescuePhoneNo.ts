import { date, jsonRecord, text } from "../core/store/JsonRecordFactory";

/** The number of the road rescue, as the server last gave it. */
export class LastRoadRescuePhoneNo extends jsonRecord({ phoneno: text, lastModified: date }) {
  static readonly storageKey = "LastRoadRescuePhoneNo.{}";
}
