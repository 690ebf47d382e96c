import { expect, test } from "vitest";
import { FastClaimAddressInfos } from "./claim/FastClaimAddressInfos";
import { GesturePasswordList } from "./core/local/GesturePasswordList";
import { LocalAppService } from "./core/local/LocalAppService";
import { LocalCitys } from "./core/local/LocalCitys";
import { LocalInsuranceStoreInfos, storedActivity, storedQuote } from "./core/local/LocalInsuranceStoreInfos";
import { LocalNewServiceInfo } from "./core/local/LocalNewServiceInfo";
import { LocalNewsInfo } from "./core/local/LocalNewsInfo";
import { LocalPushMsgInfoStore } from "./core/local/LocalPushMsgInfoStore";
import { LocalRemindServiceInfo } from "./core/local/LocalRemindServiceInfo";
import { adviseReply, LocalUserAdviseInfo, sentAdvice } from "./core/local/LocalUserAdviseInfo";
import { LocalUserInfo } from "./core/local/LocalUserInfo";
import { WebVersion } from "./core/local/WebVersion";
import { decode, encode, type JsonRecordFactory } from "./core/store/JsonRecordFactory";
import { LocalMiravInstallPointInfo } from "./hljs/LocalMiravInstallPointInfo";
import { TerminalInfo } from "./home/TerminalInfo";
import { areaRoads } from "./location/areaRoads";
import { CarAndJszInfo } from "./traff/CarAndJszInfo";
import { lastQuery } from "./traff/lastQuery";
import { drivingRecord, XcjlStoreDate } from "./xcjl/XcjlStoreDate";
import { LimitInfos } from "./xxgz/LimitInfos";
import { LimitRemindInfo } from "./xxgz/LimitRemindInfo";

// What lies on people's phones: for each kind of record its storage key, the text of an empty one and the text of one
// with all its properties. A row here may be added, never changed.

const advice =
  '{"adviseId":1,"showStatus":2,"status":3,"userId":4,"adviseIds":"a","adviseText":"b","serviceType":"clwz","source":"c","adviseTime":"5"}';
const reply =
  '{"adviseId":1,"commentId":2,"showStatus":3,"status":4,"commentText":"a","username":"b","operatTime":"5"}';
const message =
  '{"groupId":1,"pushId":2,"readStauts":3,"userId":4,"contentTemplate":"a","errCode":"b","errMsg":"c","previewTemplate":"d","pushMessage":"e","pushParms":"f","pushPlatformId":"g","pushTime":"h","pushTypeId":"i","titleTemplate":"j","loadTime":"5"}';
const event =
  '{"type":1,"district":"a","eventContent":"b","eventId":"c","eventName":"d","picBaseUrl":"e","point":"f","endTime":"2","startTime":"3","picids":["g"]}';
const road =
  '{"arrow":"a","city":"b","district":"c","linename":"d","province":"e","roadLinePart":"f","speed":"g","type":"h","lastModified":"1","updateDate":"2"}';
const recording =
  '{"id":1,"sourceType":2,"status":3,"carNo":"a","carType":"b","encryptId":"c","imei":"d","localSourcePath":"e","ptc":"f","sourcePath":"g","uploadTime":"h"}';
const installPoint =
  '{"cityId":"a","code":"b","latitude":"c","locationName":"d","longitude":"e","name":"f","optUser":"g","phone":"h","provinceId":"i","workTime":"j","lastModified":"1","updateTime":"2"}';

const city = { city: "Varnholt市", userId: "35", type: "clwz", appSource: "Varnholt交警" };
const cityKey = '{"appSource":"Varnholt交警","city":"Varnholt市","type":"clwz","userId":"35"}';

interface Kind extends JsonRecordFactory<object> {
  storageKey: string | ((where: never) => string);
}

const records: [key: string, kind: Kind, empty: string, full: string, where?: unknown][] = [
  [
    "LocalUserInfo.{}",
    LocalUserInfo,
    "{}",
    '{"phoneno":"13900000001","pwkey":"1","lastModified":"1479308800000","lastOpenAppTime":"-1000"}',
  ],
  [
    'GesturePasswordList.{"gesturePasswordList":[]}',
    GesturePasswordList,
    '{"gesturePasswordList":[]}',
    '{"lastModified":"1","gesturePasswordList":[{"showGesturePassword":false,"phoneNo":"a","lastModified":"2","gesturePassword":["0","8"]}]}',
  ],
  [
    'LocalCitys.{"cityList":[]}',
    LocalCitys,
    '{"cityList":[]}',
    '{"city":"a","lastModified":"1","cityList":[{"name":"b","type":"c","value":"d","lastModified":"2"}]}',
  ],
  [
    'LocalAppService.{"appServiceList":[]}',
    LocalAppService,
    '{"appServiceList":[]}',
    '{"lastModified":"1","appServiceList":[{"cityName":"a","cityValue":"b","serviceName":"c","serviceValue":"d","lastModified":"2"}]}',
  ],
  [
    `LocalUserAdviseInfo.${cityKey}`,
    LocalUserAdviseInfo,
    '{"replyAdviseComments":[],"localUadviseComments":[],"sendAdviseComments":[]}',
    `{"userid":1,"adviseText":"a","replyAdviseComments":[${reply}],"localUadviseComments":[${advice}],"sendAdviseComments":[${advice}]}`,
    city,
  ],
  ["UadviseComment_4_1.{}", sentAdvice, "{}", advice, "UadviseComment_4_1"],
  ["AdviseComment_1_2.{}", adviseReply, "{}", reply, "AdviseComment_1_2"],
  [
    `LocalPushMsgInfoStore.${cityKey}`,
    LocalPushMsgInfoStore,
    '{"readPushMsgs":[],"unReadPushMsgs":[]}',
    `{"lastModified":"1","lastOpenAppTime":"2","readPushMsgs":[${message}],"unReadPushMsgs":[${message}]}`,
    city,
  ],
  [
    `LocalNewServiceInfo.${cityKey}`,
    LocalNewServiceInfo,
    '{"newServiceInfolist":[]}',
    '{"lastModified":"1","newServiceInfolist":[{"counts":0,"msg":"a","pushTime":"b","service":"c","lastModified":"2"}]}',
    city,
  ],
  [
    'LocalRemindServiceInfo.{"userId":"35"}',
    LocalRemindServiceInfo,
    '{"remindServiceInfoList":[]}',
    '{"lastModified":"1","remindServiceInfoList":[{"service":"a","lastModified":"2","list":[3,0]}]}',
    { userId: "35" },
  ],
  [
    `LocalNewsInfo.${cityKey}`,
    LocalNewsInfo,
    '{"newsCards":[],"articles":[]}',
    '{"newsCards":[{"id":1,"newsType":2,"spestring":"a","time":"b","lastModified":"3"}],"articles":[{"cardid":1,"content":"a","digest":"b","pictureurl":"c","title":"d","lastModified":"2"}],"lastModified":"4"}',
    city,
  ],
  [
    '35LocalInsuranceStoreInfos.{"list":[]}',
    LocalInsuranceStoreInfos,
    '{"list":[]}',
    '{"lastModified":"1","lastOpenAppTime":"2","list":[{"address":"a","displayName":"b","id":"c","orgName":"d","type":"AutoInsurance","createTime":"3","lastModified":"4","lastOpenAppTime":"5"}]}',
    "35",
  ],
  [
    "35_7_Preferential.{}",
    storedActivity,
    "{}",
    '{"id":1,"insureUid":2,"contents":"a","endDay":"b","isValid":"c","mediaInfo":"d","name":"e","orgAddress":"f","orgName":"g","startDay":"h","title":"i","type":"j","createTime":"3","lastModified":"4","lastOpenAppTime":"5","updateTime":"6"}',
    "35_7_Preferential",
  ],
  [
    "35_8_AutoInsurance.{}",
    storedQuote,
    "{}",
    '{"isClientApply":true,"isValid":false,"totalMoney":1.5,"carUid":1,"id":2,"insureUid":3,"carNo":"a","carType":"b","insureName":"c","insurePhone":"d","items":"e","mark":"f","type":"g","createTime":"4","lastModified":"5","lastOpenAppTime":"6","updateTime":"7"}',
    "35_8_AutoInsurance",
  ],
  [
    'FastClaimAddressInfos352.{"fastClaimAddressList":[]}',
    FastClaimAddressInfos,
    '{"fastClaimAddressList":[]}',
    '{"lastModified":"1","fastClaimAddressList":[{"distance":0.5,"latitude":1.5,"longitude":2.5,"code":3,"name":"a","placeName":"b","telNo":"c","lastModified":"4"}]}',
    35,
  ],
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
  [
    'TerminalInfo.{"city":"Varnholt市"}',
    TerminalInfo,
    "{}",
    '{"infos":"a","lastModified":"1"}',
    { city: "Varnholt市" },
  ],
  [
    'CarAndJszInfo.{"phoneNo":"13900000001"}',
    CarAndJszInfo,
    "{}",
    '{"ljjf":0,"wfCount":0,"hphm":"a","jsz":"b","jszcclzrq":"c","jszyxqs":"d","phoneNo":"e","yxqz":"f","lastModified":"1"}',
    "13900000001",
  ],
  ["WebVersion.{}", WebVersion, "{}", '{"version":40,"lastModified":"1"}'],
  [
    "QuerySurveilRequest.{}",
    lastQuery,
    "{}",
    '{"collect":true,"enter":true,"ccdjrq":"a","ciyt":"b","clsbdh":"","hphm":"c","hpzl":"02","mobileSource":"d","mobileVersion":"e","validatecode":"f","lastModified":"1"}',
  ],
  [
    'AllRoadInfo.{"city":"a","district":"b","province":"c"}',
    areaRoads,
    '{"events":[],"roadlineinfos":[]}',
    `{"clientRoadLineTime":5,"linecount":1,"city":"a","district":"b","province":"c","lastModified":"1","events":[${event}],"roadlineinfos":[${road}]}`,
    { province: "c", city: "a", district: "b" },
  ],
  [
    'XcjlStoreDate王小明.{"videoList":[],"videoListNew":[]}',
    XcjlStoreDate,
    '{"videoList":[],"videoListNew":[]}',
    `{"videoList":[${recording.replace('"encryptId":"c",', "")}],"videoListNew":[${recording}]}`,
    "王小明",
  ],
  ["DrivingRecordInfoNew_1.{}", drivingRecord, "{}", recording, "DrivingRecordInfoNew_1"],
  [
    'LocalMiravInstallPointInfoVarnholt市.{"list":[]}',
    LocalMiravInstallPointInfo,
    '{"list":[]}',
    `{"lastModified":"1","list":[${installPoint}]}`,
    "Varnholt市",
  ],
];

test.each(records)("%s", (key, kind, empty, full, where) => {
  const { storageKey } = kind;
  expect(typeof storageKey === "string" ? storageKey : storageKey(where as never)).toBe(key);
  expect(encode(kind, new kind())).toBe(empty);
  expect(encode(kind, decode(kind, full))).toBe(full);
});
