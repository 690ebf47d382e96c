import { checkRecords } from "../core/store/checkRecords";
import { areaRoads } from "./areaRoads";
import { LastMapCenter } from "./LastMapCenter";

const event =
  '{"type":1,"district":"a","eventContent":"b","eventId":"c","eventName":"d","picBaseUrl":"e","point":"f","endTime":"2","startTime":"3","picids":["g"]}';
const road =
  '{"arrow":"a","city":"b","district":"c","linename":"d","province":"e","roadLinePart":"f","speed":"g","type":"h","lastModified":"1","updateDate":"2"}';

checkRecords([
  ["LastMapCenter.{}", LastMapCenter, "{}", '{"lat":30.5,"lng":110.25,"lastModified":"1"}'],
  [
    'AllRoadInfo.{"city":"a","district":"b","province":"c"}',
    areaRoads,
    '{"events":[],"roadlineinfos":[]}',
    `{"clientRoadLineTime":5,"linecount":1,"city":"a","district":"b","province":"c","lastModified":"1","events":[${event}],"roadlineinfos":[${road}]}`,
    { province: "c", city: "a", district: "b" },
  ],
]);
