import type * as frequent from "../../mobile/client/analyse/frequent";
import type * as history from "../../mobile/client/analyse/history";
import type * as pastLists from "../../mobile/client/traff/history";
import { JszRequest } from "../../mobile/shared/model/JszRequest";
import { QuerySurveilRequest } from "../../mobile/shared/model/QuerySurveilRequest";
import { WfxwDetailInfo } from "../../mobile/shared/model/WfxwDetailInfo";
import type { Samples } from "../openSample";
import { serialOf } from "../traff/samples";

const past = WfxwDetailInfo.of({
  bh: serialOf(132, "08:17"),
  hphm: "特A8K356",
  hpzl: "02",
  lbmc: "违反信号灯",
  wflx: "2",
  wfxw: "1208",
  wfnr: "机动车不按交通信号灯规定通行的",
  wfdz: "书院路云台大道路口",
  wfjfs: "3",
  fkje: "200",
  wfsj: "2026-08-22 08:17:00",
  clsj: "2026-08-29 20:14:00",
});
const vehicle = QuerySurveilRequest.of({ hphm: "特A8K356", hpzl: "02", enter: true });
const licence = JszRequest.of({ jszh: "900101198805200124" });

export const samples: Samples<typeof frequent & typeof history & typeof pastLists> = {
  HighOccurMap: { mappedKind: "违反信号灯" },
  LawRegulation: { regulatedKind: { kind: "不按规定行驶", explanation: "超车、会车、掉头、让行都有先后。" } },
  SetupAnalyseErrorView: { lacking: "licence" },
  SetupHistoricalDataAnalyseView: { historyOf: { vehicle } },
  SetupJdcAnalyseView: { analysedHistory: { licence } },
  SetupPhotoView: { photographedPast: serialOf(1, "08:42") },
  SetupVecDetailView: { pastViolation: past },
  SetupWfxwListView: { pastOfKind: [past] },
};
