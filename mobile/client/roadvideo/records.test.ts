import { checkRecords } from "../core/store/checkRecords";
import { DeviceInfo } from "./DeviceInfo";
import { GuideView } from "./GuideView";

const camera =
  '{"baidulatitude":1.5,"baidulongitude":2.5,"gpslatitude":3.5,"gpslongitude":4.5,"addressid":5,"address":"a","city":"b","district":"c","districtPinYin":"d","ipaddress":"e","province":"f","sourcepath":"g","tag":"h","tagPinYin":"i","title":"j","type":"k","lastModified":"1"}';

checkRecords([
  [
    'DeviceInfo.{"addressAndDeviceInfo":[]}',
    DeviceInfo,
    '{"addressAndDeviceInfo":[]}',
    `{"lastModified":"1","addressAndDeviceInfo":[${camera}]}`,
  ],
  ['GuideView.{"views":[]}', GuideView, '{"views":[]}', '{"lastModified":"1","views":["a"]}'],
]);
