import { checkRecords } from "../core/store/checkRecords";
import { EtcYywdInfo } from "./EtcYywdInfo";
import { LocalETCInfos } from "./LocalETCInfos";

checkRecords([
  [
    'EtcYywdInfo.{"list":[]}',
    EtcYywdInfo,
    '{"list":[]}',
    '{"lastModified":"1","list":[{"answer":"a","problem":"b","type":"c","lastModified":"2"}]}',
  ],
  [
    'myLocalEtcInfos86.{"list":[]}',
    LocalETCInfos,
    '{"list":[]}',
    '{"lastModified":"1","list":[{"adviseId":1,"commentId":2,"status":3,"adviseText":"a","carNo":"b","commentText":"c","orderNumber":"d","pushMsg":"e","type":"200","createTime":"2","lastModified":"3"}]}',
    "86",
  ],
]);
