import { checkRecords } from "../core/store/checkRecords";
import { FastClaimAddressInfos } from "./FastClaimAddressInfos";

checkRecords([
  [
    'FastClaimAddressInfos352.{"fastClaimAddressList":[]}',
    FastClaimAddressInfos,
    '{"fastClaimAddressList":[]}',
    '{"lastModified":"1","fastClaimAddressList":[{"distance":0.5,"latitude":1.5,"longitude":2.5,"code":3,"name":"a","placeName":"b","telNo":"c","lastModified":"4"}]}',
    35,
  ],
]);
