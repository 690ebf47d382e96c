import { checkRecords } from "../core/store/checkRecords";
import { storedPreOrder } from "./preOrder";

checkRecords([
  [
    "preordersQueryResponse86.{}",
    storedPreOrder,
    "{}",
    '{"preordermoney":1,"scheduleDueTime":"a","city":"b","hphm":"c","lastModified":"1","name":"d","phone":"e","province":"f"}',
    "86",
  ],
]);
