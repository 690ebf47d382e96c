import { checkRecords } from "../core/store/checkRecords";
import { LocalSsprecordInfo } from "./LocalSsprecordInfo";

checkRecords([
  [
    'LocalSsprecordInfo7.{"localSsprecord":[]}',
    LocalSsprecordInfo,
    '{"localSsprecord":[]}',
    '{"time":"1","localSsprecord":[{"id":"1","photoLoc1":"2","photoid1":"3","photoid2":"4","photoid3":"5","carNum":"a","gatherTime":"b","offer":"c","rname":"d","rparentid":"e","type":"f","typename":"g","lastModified":"6"}]}',
    7,
  ],
]);
