import { checkRecords } from "../core/store/checkRecords";
import { MiravEventPointInfo } from "./MiravEventPointInfo";
import { drivingRecord, XcjlStoreDate } from "./XcjlStoreDate";

const recording =
  '{"id":1,"sourceType":2,"status":3,"carNo":"a","carType":"b","encryptId":"c","imei":"d","localSourcePath":"e","ptc":"f","sourcePath":"g","uploadTime":"h"}';

checkRecords([
  [
    'XcjlStoreDate王小明.{"videoList":[],"videoListNew":[]}',
    XcjlStoreDate,
    '{"videoList":[],"videoListNew":[]}',
    `{"videoList":[${recording.replace('"encryptId":"c",', "")}],"videoListNew":[${recording}],"userId":1}`,
    "王小明",
  ],
  [
    '3MiravEventPointInfo35.{"events":[]}',
    MiravEventPointInfo,
    '{"events":[]}',
    '{"lastModified":"1","events":[{"lat":30.5,"lng":110.25,"direction":90,"type":3,"userid":"35","id":"a","imagePath":"b","smallPic":"c","eventtime":"2"}]}',
    [35, 3],
  ],
  ["DrivingRecordInfoNew_1.{}", drivingRecord, "{}", recording, "DrivingRecordInfoNew_1"],
]);
