import { checkRecords } from "../core/store/checkRecords";
import { TerminalInfo } from "./TerminalInfo";

checkRecords([
  [
    'TerminalInfo.{"city":"Varnholt市"}',
    TerminalInfo,
    "{}",
    '{"infos":"a","lastModified":"1"}',
    { city: "Varnholt市" },
  ],
]);
