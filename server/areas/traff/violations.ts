import { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { WflxEnum } from "../../../mobile/shared/model/WflxEnum";
import { city } from "../../../platform/map/city/city";
import { past, toTimeText } from "../../cityTime";
import { keep } from "../../World";

/** What drivers do wrong: code, text, points and fine in yuan. */
const offences = {
  lights: ["1208", "机动车不按交通信号灯规定通行的", 3, 200],
  line: ["1345", "机动车违反禁止标线指示的，在实线处变更车道", 1, 100],
  parking: ["1039", "机动车违反规定停放，妨碍其它车辆通行的", 0, 150],
  wrongWay: ["1301", "机动车逆向行驶的", 3, 200],
  phone: ["1223", "驾驶时拨打接听手持电话的", 2, 100],
  speed: ["1352", "驾驶机动车超过规定时速10%未达20%的", 0, 0],
} as const;

type Offence = keyof typeof offences;

/** A violation that a camera has recorded. */
function recorded(hphm: string, offence: Offence, wfsj: string, wfdz: string) {
  const [wfxw, wfxwmc, points, yuan] = offences[offence];
  return TraffRecord.of({
    hphm,
    hpzl: "02",
    wfxw,
    wfxwmc,
    wfjfs: String(points),
    fkje: String(yuan * 100),
    znj: "0",
    wflx: (yuan ? WflxEnum.非现场违法事实 : WflxEnum.非现场违法事实_罚金为零).code,
    wfdz,
    wfsj,
    xh: `9001${wfsj.slice(2).replace(/\D/g, "")}`,
    fxjg: "900101",
    fxjgmc: "Varnholt市交警一大队",
    cljg: "900100",
    cljgmc: "Varnholt市交警支队",
  });
}

/** Those of vehicles and those of drivers, the newest of each vehicle first. */
export const violationsOf = keep<TraffRecord[]>("violations", () => [
  recorded("特A8K356", "lights", past(1, "08:42"), "滨江东路云桥路口"),
  recorded("特A8K356", "line", past(46, "17:15"), "北渡大桥南桥头"),
  recorded("特A8K356", "parking", past(58, "10:08"), "东岭路1280号市民广场旁"),

  recorded("特A5R721", "parking", past(12, "19:26"), "站前大道汀兰路口"),

  recorded("特A3M914", "wrongWay", past(5, "07:18"), "云台大道青屏路口"),
  recorded("特A3M914", "lights", past(33, "21:40"), "东岭路书院路口"),

  recorded("特A9C535", "lights", past(9, "18:03"), "南汀大道棠溪路口"),
  recorded("特A9C535", "speed", past(20, "23:12"), "芦岸东路沙浦路口"),
  Object.assign(recorded("特A9C535", "line", past(27, "08:11"), "东岭路青屏路口"), {
    wflx: WflxEnum.正在处理中.code,
  }),
  Object.assign(recorded("特A9C535", "wrongWay", past(64, "06:55"), "西渡路芦岸西路口"), {
    wflx: WflxEnum.本系统不支持确认解档.code,
  }),
  // An officer has decided on this one, and it was not paid in time
  Object.assign(recorded("特A9C535", "phone", past(40, "16:30"), "棠溪路站前大道路口"), {
    wflx: WflxEnum.已处罚的违法事实.code,
    xh: null,
    jdsbh: "900101190000417",
    clsj: past(40, "16:35"),
    znj: "3000",
    dsr: "何大勇",
    zjhm: "900101197511080018",
    zqmj: "陈立",
  }),
]);

const pick = <T>(list: readonly T[]) => list[Math.floor(Math.random() * list.length)] as T;

/** A vehicle has just been seen by one of the city's cameras. */
export const createViolation = (hphm: string) =>
  recorded(
    hphm,
    pick<Offence>(["lights", "line", "wrongWay"]),
    toTimeText(),
    pick(city.places.filter(({ kind }) => kind === "camera")).name,
  );
