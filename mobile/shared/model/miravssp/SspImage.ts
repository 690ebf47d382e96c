import { double, integer, long, record, text } from "../../wire";

/** A snapshot that was taken with the mirror. */
export class SspImage extends record("com.ketrel.mobile.shared.model.miravssp.SspImage/2107261494", {
  /** "yyyyMMddHHmmss". */
  createTime: text,
  /** Degrees clockwise from north. */
  direction: integer,
  lat: double,
  lng: double,
  photoId: text,
  /** Address of the picture in full size. */
  picPath: text,
  /** The category. */
  picType: integer,
  remark: text,
  /** A small JPEG picture in base64. */
  smallPic: text,
  userId: long,
  userNote: text,
}) {
  static override readonly arrayNumber = 224107383;
}
