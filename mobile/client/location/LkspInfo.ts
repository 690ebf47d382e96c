import { cityKeyed } from "../core/local/LocalCityKey";
import { date, jsonRecord, recordsOf } from "../core/store/JsonRecordFactory";
import { cameraRecord } from "./cameraRecord";

/** A city's road cameras (路口视频), for the day. */
export class LkspInfo extends jsonRecord({
  lastModified: date,
  list: recordsOf(cameraRecord),
}) {
  static readonly storageKey = cityKeyed("LkspInfo");
}
