import { date, integer, plainDouble, record, text } from "../wire";

/** A crossing of a camera route that is being saved; only its title is set. */
export class AddressAndDeviceInfo extends record("com.ketrel.mobile.shared.model.AddressAndDeviceInfo/271474968", {
  address: text,
  addressid: integer,
  baidulatitude: plainDouble,
  baidulongitude: plainDouble,
  city: text,
  district: text,
  gpslatitude: plainDouble,
  gpslongitude: plainDouble,
  ipaddress: text,
  lastModified: date,
  province: text,
  sourcepath: text,
  tag: text,
  title: text,
  type: text,
}) {}
