import { checkRecords } from "../core/store/checkRecords";
import { MyJszInputSummary, OtherJszInputSummary } from "./JszInputSummary";
import { JszSummary } from "./JszSummary";
import { lastQuery } from "./lastQuery";
import { kinds, LocalServingStore } from "./serving/LocalServingStore";
import { TraffSummary } from "./TraffSummary";

const notice = '{"content":"a","id":"7","title":"b","createTime":"1","lastOpenAppTime":"2"}';

checkRecords([
  [
    'LocalServingStore35.{"clwzList":[],"hljsList":[],"jszList":[],"xxgzList":[]}',
    LocalServingStore,
    '{"clwzList":[],"hljsList":[],"jszList":[],"xxgzList":[]}',
    `{"lastModified":"1","lastOpenAppTime":"2","clwzList":[${notice}],"hljsList":[],"jszList":[${notice}],"xxgzList":[]}`,
    "35",
  ],
  ["ClwzServingMsgInfo_7.{}", kinds.clwzList, "{}", notice, "ClwzServingMsgInfo_7"],
  [
    "QuerySurveilRequest.{}",
    lastQuery,
    "{}",
    '{"collect":true,"enter":true,"ccdjrq":"a","ciyt":"b","clsbdh":"","hphm":"c","hpzl":"02","mobileSource":"d","mobileVersion":"e","validatecode":"f","lastModified":"1"}',
  ],
  [
    'TraffSummary.{"phoneno":"","summarys":[]}',
    TraffSummary,
    '{"summarys":[]}',
    '{"phoneno":"a","lastModified":"1","summarys":[{"amount":270.5,"count":2,"score":3,"hphm":"b","yxqz":"c","lastModified":"1"}]}',
    "",
  ],
  [
    'JszSummary.{"phoneno":"13900000001"}',
    JszSummary,
    "{}",
    '{"score":20000,"count":1,"ljjf":3,"phoneno":"a","sfzmhm":"b","xm":"c","yxqs":"d","yxqz":"e","zjcx":"f","lastModified":"1"}',
    "13900000001",
  ],
  [
    'MyJszInputSummary.{"phoneno":"13900000001"}',
    MyJszInputSummary,
    "{}",
    '{"dabh":"a","jszh":"b","phoneno":"c","lastModified":"1"}',
    "13900000001",
  ],
  ['OtherJszInputSummary.{"phoneno":"13900000001"}', OtherJszInputSummary, "{}", '{"jszh":"b"}', "13900000001"],
]);
