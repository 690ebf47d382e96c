import { checkRecords } from "../core/store/checkRecords";
import { LocalMiravInstallPointInfo } from "./LocalMiravInstallPointInfo";
import { QoxImeiInfo } from "./QoxImeiInfo";

const installPoint =
  '{"cityId":"a","code":"b","latitude":"c","locationName":"d","longitude":"e","name":"f","optUser":"g","phone":"h","provinceId":"i","workTime":"j","lastModified":"1","updateTime":"2"}';

checkRecords([
  [
    'LocalMiravInstallPointInfoVarnholt市.{"list":[]}',
    LocalMiravInstallPointInfo,
    '{"list":[]}',
    `{"lastModified":"1","list":[${installPoint}]}`,
    "Varnholt市",
  ],
  ["QoxImeiInfo_1001.{}", QoxImeiInfo, "{}", '{"imei":"a","lastModified":"1"}', "QoxImeiInfo_1001"],
]);
