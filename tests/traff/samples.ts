import { TraffPlace } from "../../mobile/client/core/places";
import type * as handledViolation from "../../mobile/client/traff/handledViolation";
import type * as jszQuery from "../../mobile/client/traff/jszQuery";
import type * as listed from "../../mobile/client/traff/listed";
import type * as punishBook from "../../mobile/client/traff/punishBook";
import type * as scenePhoto from "../../mobile/client/traff/scenePhoto";
import type * as stations from "../../mobile/client/traff/stations";
import type * as traffCard from "../../mobile/client/traff/traffCard";
import type * as violationPlace from "../../mobile/client/traff/violationPlace";
import { AddressLables } from "../../mobile/shared/model/AddressLables";
import { JszRequest } from "../../mobile/shared/model/JszRequest";
import { JszResponse } from "../../mobile/shared/model/JszResponse";
import { QuerySurveilRequest } from "../../mobile/shared/model/QuerySurveilRequest";
import { TraffRecord } from "../../mobile/shared/model/TraffRecord";
import { UCardInfo } from "../../mobile/shared/model/UCardInfo";
import { past } from "../../server/cityTime";
import type { Samples } from "../openSample";

/** The serial of a violation that a camera of the sample city has recorded. */
export const serialOf = (daysAgo: number, time: string) => `9001${past(daysAgo, time).slice(2).replace(/\D/g, "")}`;

/** What a camera of the sample city has seen, as its list has it. */
export const seenByCamera = (daysAgo: number, time: string, values: Partial<TraffRecord>) =>
  TraffRecord.of({
    xh: serialOf(daysAgo, time),
    wfsj: past(daysAgo, time),
    hphm: "特A8K356",
    hpzl: "02",
    wflx: "2",
    wfxw: "1208",
    wfxwmc: "机动车不按交通信号灯规定通行的",
    wfdz: "滨江东路云桥路口",
    wfjfs: "3",
    fkje: "20000",
    znj: "0",
    fxjgmc: "Varnholt市交警一大队",
    cljg: "900100",
    cljgmc: "Varnholt市交警支队",
    ...values,
  });

export const handle = (violation: TraffRecord) => ({
  handledViolation: { violation, isJsz: false, isOtherCar: false, cllx: "K33" },
});

const violation = seenByCamera(1, "08:42", {});
const cards = [
  UCardInfo.of({ bankName: "云桥银行", bankNote: "储蓄卡", cardNo: "6200000000000005" }),
  UCardInfo.of({ bankName: "霁江银行", bankNote: "储蓄卡", cardNo: "6205500000000000004" }),
];

const listedVehicle = QuerySurveilRequest.of({ hphm: "特A8K356", hpzl: "02", enter: true });
const request = JszRequest.of({ jszh: "900101198805200124", dabh: "900100123456", jszType: "me", jszFlow: "jsz" });
const answer = JszResponse.of({
  sfzmhm: request.jszh,
  xm: "林小路",
  zjcx: "C1",
  ljjf: 2,
  cclzrq: "2013-06-03",
  dabh: request.dabh,
  yxqs: "2019-06-03",
  yxqz: "2029-06-03",
});
const list = new TraffPlace("SetupSurveilListView");
const opened = { openedViolation: { violation, isDecided: false, list }, namedLicence: { request, answer } };

export const samples: Samples<
  typeof scenePhoto &
    typeof handledViolation &
    typeof jszQuery &
    typeof listed &
    typeof punishBook &
    typeof stations &
    typeof traffCard &
    typeof violationPlace
> = {
  SetupExaminedAddrMap: {
    mappedStation: AddressLables.of({
      title: "东岭机动车检测站",
      address: "东岭路240号",
      lng: 110.05079,
      lat: 30.02022,
    }),
  },
  SetupSurveilListView: { listedVehicle },
  SetupViolationListView: { namedLicence: { request } },
  SetupSurveilDetailView: opened,
  SetupInputDriverlicenseView: opened,
  SetupQueryDriverlicenseView: opened,
  SetupOtherJszView: { otherLicence: answer },
  SetupWfdzView: { violationPlace: { violation: { ...violation, fxjg: "900101" }, isJsz: false, isPast: false } },
  SetupSurveilPhotoView: { photographed: serialOf(1, "08:42") },
  SetupViolationsPayView: handle(violation),
  SetupPunishBookView: { decided: { violation, cardNo: "6200000000000005", cllx: "K33", isOtherCar: false } },
  SetupPunishBookPayView: {
    foundNotice: TraffRecord.of({
      ...violation,
      wflx: "1",
      znj: "150",
      jdsbh: "900101190000417",
      zjhm: "900101197511080011",
    }),
  },
  SetupTraffSelectCardView: { traffCard: { cards, cardNo: "6200000000000005" } },
};
