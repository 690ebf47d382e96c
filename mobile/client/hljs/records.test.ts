import { checkRecords } from "../core/store/checkRecords";
import { LocalMiravInstallPointInfo } from "./LocalMiravInstallPointInfo";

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
]);
