import { checkRecords } from "../core/store/checkRecords";
import { areaRoads } from "./areaRoads";
import { GfwtAddressInfo } from "./GfwtAddressInfo";
import { LastMapCenter } from "./LastMapCenter";
import { LastRoadRescuePhoneNo } from "./LastRoadRescuePhoneNo";
import { LkspInfo } from "./LkspInfo";
import { MyUploadList } from "./MyUploadList";
import { MyUploadSoundRecord } from "./MyUploadSoundRecord";
import { TerminalInfo } from "./TerminalInfo";
import { UnsentDrives } from "./UnsentDrives";

const event =
  '{"type":1,"district":"a","eventContent":"b","eventId":"c","eventName":"d","picBaseUrl":"e","point":"f","endTime":"2","startTime":"3","picids":["g"]}';
const road =
  '{"arrow":"a","city":"b","district":"c","linename":"d","province":"e","roadLinePart":"f","speed":"g","type":"h","lastModified":"1","updateDate":"2"}';

const camera =
  '{"baidulatitude":1.5,"baidulongitude":2.5,"gpslatitude":3.5,"gpslongitude":4.5,"addressid":5,"address":"a","city":"b","district":"c","districtPinYin":"d","ipaddress":"e","province":"f","sourcepath":"g","tag":"h","tagPinYin":"i","title":"j","type":"k","lastModified":"1"}';

const ownReports =
  '{"lastModified":"1","list":[{"lat":1.5,"lng":2.5,"EType":1,"type":0,"city":"a","district":"b","eventContent":"c","eventId":"d","eventName":"e","name":"f","picture":"g","province":"h","userId":"i","endTime":"2","lastModified":"3","startTime":"4"}]}';

checkRecords([
  ["LastMapCenter.{}", LastMapCenter, "{}", '{"lat":30.5,"lng":110.25,"lastModified":"1"}'],
  ["LastRoadRescuePhoneNo.{}", LastRoadRescuePhoneNo, "{}", '{"phoneno":"a","lastModified":"1"}'],
  [
    'AllRoadInfo.{"city":"a","district":"b","province":"c"}',
    areaRoads,
    '{"events":[],"roadlineinfos":[]}',
    `{"clientRoadLineTime":5,"linecount":1,"city":"a","district":"b","province":"c","lastModified":"1","events":[${event}],"roadlineinfos":[${road}]}`,
    { province: "c", city: "a", district: "b" },
  ],
  ['MyUploadList.{"list":[]}', MyUploadList, '{"list":[]}', ownReports],
  ['MyUploadSoundRecord.{"list":[]}', MyUploadSoundRecord, '{"list":[]}', ownReports],
  ['LkspInfo.{"city":"a"}', LkspInfo, '{"list":[]}', `{"lastModified":"1","list":[${camera}]}`, { city: "a" }],
  [
    'UnsentDrives.{"list":[]}',
    UnsentDrives,
    '{"list":[]}',
    '{"lastModified":"1","list":[{"userId":1,"lineId":"a","startTime":"2","endTime":"3","startStreet":"b","endStreet":"c","distance":4.5,"ends":"d","news":"e","events":"f"}]}',
  ],
  [
    'GfwtAddressInfo.{"city":"a"}',
    GfwtAddressInfo,
    '{"list":[]}',
    '{"lastModified":"1","list":[{"city":"b","counts":"2","wfdz":"c","lastModified":"3"}]}',
    { city: "a" },
  ],
  [
    'TerminalInfo.{"city":"Varnholt市"}',
    TerminalInfo,
    "{}",
    '{"infos":"a","lastModified":"1"}',
    { city: "Varnholt市" },
  ],
]);
