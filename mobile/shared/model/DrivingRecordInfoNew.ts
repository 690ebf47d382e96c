import { integer, record, text } from "../wire";

/** A video that the mirror has recorded. */
export class DrivingRecordInfoNew extends record("com.ketrel.mobile.shared.model.DrivingRecordInfoNew/672891993", {
  /** Plate number. */
  carNo: text,
  carType: text,
  encryptId: text,
  id: integer,
  /** Serial number of the mirror. */
  imei: text,
  /** The copy on the phone, and how far it has come ("35%"); set by the app. */
  localSourcePath: text,
  ptc: text,
  sourcePath: text,
  sourceType: integer,
  status: integer,
  /** "yyyy-MM-dd HH:mm:ss"; set by the app. */
  uploadTime: text,
}) {
  static override readonly arrayNumber = 257284998;
}
