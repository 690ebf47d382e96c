import { date, jsonRecord, number } from "../core/store/JsonRecordFactory";

/** The middle of the map as it was left. */
export class LastMapCenter extends jsonRecord({ lat: number, lng: number, lastModified: date }) {
  static readonly storageKey = "LastMapCenter.{}";
}
