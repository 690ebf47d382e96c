import { checkRecords } from "../core/store/checkRecords";
import { CarAndJszInfo } from "./CarAndJszInfo";
import { lastQuery } from "./lastQuery";

checkRecords([
  [
    'CarAndJszInfo.{"phoneNo":"13900000001"}',
    CarAndJszInfo,
    "{}",
    '{"ljjf":0,"wfCount":0,"hphm":"a","jsz":"b","jszcclzrq":"c","jszyxqs":"d","phoneNo":"e","yxqz":"f","lastModified":"1"}',
    "13900000001",
  ],
  [
    "QuerySurveilRequest.{}",
    lastQuery,
    "{}",
    '{"collect":true,"enter":true,"ccdjrq":"a","ciyt":"b","clsbdh":"","hphm":"c","hpzl":"02","mobileSource":"d","mobileVersion":"e","validatecode":"f","lastModified":"1"}',
  ],
]);
