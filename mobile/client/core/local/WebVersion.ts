import { date, jsonRecord, number } from "../store/JsonRecordFactory";

/** The version of the app whose first-run guide was seen. */
export class WebVersion extends jsonRecord({
  version: number,
  lastModified: date,
}) {
  static readonly storageKey = "WebVersion.{}";
}
