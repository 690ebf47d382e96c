/** Form with snapshots that were taken with the mirror. */
export class XcjlUploadRequest {
  static readonly path = "qorvmobile/xcjlUploadImage";

  carNo: string | null = null;
  carType: string | null = null;
  phoneNo: string | null = null;
  uploadTime: string | null = null;
  imei: string | null = null;
  sourceType: number | null = 1;
  pic1: string | null = null;
  pic2: string | null = null;
  pic3: string | null = null;
}
