import { checkRecords } from "../core/store/checkRecords";
import { CardnoSummary } from "./CardnoSummary";

checkRecords([
  [
    'CardnoSummary.{"phoneno":"13900000001"}',
    CardnoSummary,
    "{}",
    '{"cardno":"a","phoneno":"b","lastModified":"1"}',
    "13900000001",
  ],
]);
