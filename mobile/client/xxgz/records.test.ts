import { checkRecords } from "../core/store/checkRecords";
import { LimitInfos } from "./LimitInfos";
import { LimitRemindInfo } from "./LimitRemindInfo";

checkRecords([
  [
    'LimitInfos.{"city":"Varnholt市"}',
    LimitInfos,
    '{"infos":[]}',
    '{"lastModified":"1","infos":[{"queryDate":"a","lastModified":"2","info":["b",""]}]}',
    { city: "Varnholt市" },
  ],
  [
    'LimitRemindInfo.{"city":"Varnholt市","userId":"35"}',
    LimitRemindInfo,
    "{}",
    '{"info":"a","queryDate":"b","showDate":"c","lastModified":"1"}',
    { city: "Varnholt市", userId: "35" },
  ],
]);
