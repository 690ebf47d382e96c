import { date, integer, plainDouble, record, text } from "../wire";

/** A crossing with road cameras. */
export class AddressAndDeviceInfoV2 extends record("com.ketrel.mobile.shared.model.AddressAndDeviceInfoV2/2587259021", {
  address: text,
  addressid: integer,
  /** Where the map shows it. */
  baidulatitude: plainDouble,
  baidulongitude: plainDouble,
  city: text,
  district: text,
  /** For sorting and searching. */
  districtPinYin: text,
  gpslatitude: plainDouble,
  gpslongitude: plainDouble,
  /** The cameras' address, by which their pictures are asked for. */
  ipaddress: text,
  lastModified: date,
  province: text,
  sourcepath: text,
  tag: text,
  tagPinYin: text,
  title: text,
  type: text,
}) {}
