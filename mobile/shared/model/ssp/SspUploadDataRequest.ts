/** Form with a traffic violation that a user has photographed. */
export class SspUploadDataRequest {
  static readonly path = "ssp/uploadData";

  hphm: string | null = null;
  hpzl: string | null = null;
  area: string | null = null;
  regionid: string | null = null;
  road: string | null = null;
  roadid: string | null = null;
  gpslongitude: number | null = null;
  gpslatitude: number | null = null;
  baidulongitude: number | null = null;
  baidulatitude: number | null = null;
  pic: string | null = null;
  pic2: string | null = null;
  pic3: string | null = null;
  video: string | null = null;
  time1: string | null = null;
  time2: string | null = null;
  time3: string | null = null;
  accuracy: number | null = null;
  policecode: string | null = null;
  /** The earliest time of the photos. */
  starttime: string | null = null;
  deviceid: string | null = null;
  usernum: string | null = null;
  roadcode: string | null = null;
  cityvalue: string | null = null;
}
