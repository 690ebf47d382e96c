import { DrivingRecordInfoNew } from "../../shared/model/DrivingRecordInfoNew";
import { jsonForm, jsonRecord, number, recordsOf, text } from "../core/store/JsonRecordFactory";
import { single } from "../core/store/singles";

/** A recording as earlier versions kept it. It is only carried along. */
class DrivingRecordInfo extends jsonRecord({
  id: number,
  sourceType: number,
  status: number,
  carNo: text,
  carType: text,
  imei: text,
  localSourcePath: text,
  ptc: text,
  sourcePath: text,
  uploadTime: text,
}) {}

/** A recording of the mirror, with its copy on the phone. */
export const drivingRecord = jsonForm(
  DrivingRecordInfoNew,
  {
    id: number,
    sourceType: number,
    status: number,
    carNo: text,
    carType: text,
    encryptId: text,
    imei: text,
    localSourcePath: text,
    ptc: text,
    sourcePath: text,
    uploadTime: text,
  },
  single("DrivingRecordInfoNew", "id"),
);

/** A user's recordings. */
export class XcjlStoreDate extends jsonRecord({
  videoList: recordsOf(DrivingRecordInfo),
  videoListNew: recordsOf(drivingRecord),
  /** Others can have his nickname. Earlier versions knew no more of him. */
  userId: number,
}) {
  static readonly storageKey = (userName: string) => `XcjlStoreDate${userName}.{"videoList":[],"videoListNew":[]}`;
}
