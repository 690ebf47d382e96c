import { checkRecords } from "../store/checkRecords";
import { CarAndJszInfo } from "./CarAndJszInfo";
import { GesturePasswordList } from "./GesturePasswordList";
import { LocalAppService } from "./LocalAppService";
import { LocalCitys } from "./LocalCitys";
import { LocalNewServiceInfo } from "./LocalNewServiceInfo";
import { LocalNewsInfo } from "./LocalNewsInfo";
import { LocalPushMsgInfoStore } from "./LocalPushMsgInfoStore";
import { LocalRemindServiceInfo } from "./LocalRemindServiceInfo";
import { adviseReply, LocalUserAdviseInfo, sentAdvice } from "./LocalUserAdviseInfo";
import { LocalUserInfo } from "./LocalUserInfo";
import { WebVersion } from "./WebVersion";

const advice =
  '{"adviseId":1,"showStatus":2,"status":3,"userId":4,"adviseIds":"a","adviseText":"b","serviceType":"clwz","source":"c","adviseTime":"5"}';
const reply =
  '{"adviseId":1,"commentId":2,"showStatus":3,"status":4,"commentText":"a","username":"b","operatTime":"5"}';
const message =
  '{"groupId":1,"pushId":2,"readStauts":3,"userId":4,"contentTemplate":"a","errCode":"b","errMsg":"c","previewTemplate":"d","pushMessage":"e","pushParms":"f","pushPlatformId":"g","pushTime":"h","pushTypeId":"i","titleTemplate":"j","loadTime":"5"}';
const city = { city: "Varnholt市", userId: "35", type: "clwz", appSource: "Varnholt交警" };
const cityKey = '{"appSource":"Varnholt交警","city":"Varnholt市","type":"clwz","userId":"35"}';

checkRecords([
  [
    "LocalUserInfo.{}",
    LocalUserInfo,
    "{}",
    '{"phoneno":"13900000001","pwkey":"1","lastModified":"1479308800000","lastOpenAppTime":"-1000"}',
  ],
  [
    'CarAndJszInfo.{"phoneNo":"13900000001"}',
    CarAndJszInfo,
    "{}",
    '{"ljjf":0,"wfCount":0,"hphm":"a","jsz":"b","jszcclzrq":"c","jszyxqs":"d","phoneNo":"e","yxqz":"f","lastModified":"1"}',
    "13900000001",
  ],
  [
    'GesturePasswordList.{"gesturePasswordList":[]}',
    GesturePasswordList,
    '{"gesturePasswordList":[]}',
    '{"lastModified":"1","gesturePasswordList":[{"showGesturePassword":false,"phoneNo":"a","lastModified":"2","gesturePassword":["0","8"],"userId":3}]}',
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
  ["WebVersion.{}", WebVersion, "{}", '{"version":40,"lastModified":"1"}'],
]);
