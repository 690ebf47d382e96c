import { AddressAndDeviceInfoV2 } from "../../shared/model/AddressAndDeviceInfoV2";
import { date, jsonForm, number, plainNumber, text } from "../core/store/JsonRecordFactory";

/** A road camera in the lists that the phone keeps. */
export const cameraRecord = jsonForm(AddressAndDeviceInfoV2, {
  baidulatitude: plainNumber,
  baidulongitude: plainNumber,
  gpslatitude: plainNumber,
  gpslongitude: plainNumber,
  addressid: number,
  address: text,
  city: text,
  district: text,
  districtPinYin: text,
  ipaddress: text,
  province: text,
  sourcepath: text,
  tag: text,
  tagPinYin: text,
  title: text,
  type: text,
  lastModified: date,
});
