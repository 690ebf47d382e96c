/** Form with a road event that a user reports on the map. */
export class UploadRequest {
  static readonly path = "qorvmobile/uploaddata";

  name: string | null = null;
  type: number | null = null;
  eventtime: string | null = null;
  eventcontent: string | null = null;
  lng: number | null = null;
  lat: number | null = null;
  province: string | null = null;
  city: string | null = null;
  district: string | null = null;
  datasource: string | null = null;
  remark: string | null = "";
  /** The photo, or the recording of a voice report, in base64. */
  picture: string | null = null;
  userid: number | null = null;
}
