import { date, jsonRecord, recordsOf } from "../core/store/JsonRecordFactory";
import { cameraRecord } from "../location/cameraRecord";

/** The city's road cameras, for the day. */
export class DeviceInfo extends jsonRecord({
  lastModified: date,
  addressAndDeviceInfo: recordsOf(cameraRecord),
}) {
  static readonly storageKey = 'DeviceInfo.{"addressAndDeviceInfo":[]}';
}
