import { checkRecords } from "../core/store/checkRecords";
import { drivingRecord, XcjlStoreDate } from "./XcjlStoreDate";

const recording =
  '{"id":1,"sourceType":2,"status":3,"carNo":"a","carType":"b","encryptId":"c","imei":"d","localSourcePath":"e","ptc":"f","sourcePath":"g","uploadTime":"h"}';

checkRecords([
  [
    'XcjlStoreDate王小明.{"videoList":[],"videoListNew":[]}',
    XcjlStoreDate,
    '{"videoList":[],"videoListNew":[]}',
    `{"videoList":[${recording.replace('"encryptId":"c",', "")}],"videoListNew":[${recording}]}`,
    "王小明",
  ],
  ["DrivingRecordInfoNew_1.{}", drivingRecord, "{}", recording, "DrivingRecordInfoNew_1"],
]);
