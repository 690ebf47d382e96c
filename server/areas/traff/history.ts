// What has happened before: to a vehicle, to a driver, and at one place.
import { AnalyseRemoteService } from "../../../mobile/shared/AnalyseRemoteService";
import type { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { WfxwDetailInfo } from "../../../mobile/shared/model/WfxwDetailInfo";
import { formatFenBriefly } from "../../../mobile/shared/money";
import { handlers } from "../../area";
import { findOpened, findVehicle } from "../../register";
import { recentCases } from "../analyse/cases";
import { kinds, offences } from "./offences.json";
import { pastViolationsOf, serialOf } from "./violations";

const toDetail = (violation: TraffRecord) =>
  WfxwDetailInfo.of({
    ...violation,
    bh: serialOf(violation),
    fkje: formatFenBriefly(violation.fkje ?? 0),
    lbmc: offences.find(({ code }) => code === violation.wfxw)?.kind ?? null,
    wfnr: violation.wfxwmc,
  });

/** Under the names of their kinds; those of which there are none are left out. */
function byKind(violations: TraffRecord[]) {
  const details = violations.map(toDetail);
  const groups = kinds.map(({ name }) => [name, details.filter(({ lbmc }) => lbmc === name)] as const);
  return new Map(groups.filter(([, group]) => group.length));
}

export default handlers(AnalyseRemoteService, {
  /** Nothing from before the vehicle was this owner's, that is, was registered. */
  queryWfxwDetailByHphm({ world }, _, hphm, hpzl, registered) {
    const since = registered ?? findVehicle(world, { hphm, hpzl })?.ccdjrq ?? "";
    return byKind(
      pastViolationsOf(world).filter((past) => past.hphm === hphm && past.hpzl === hpzl && String(past.wfsj) >= since),
    );
  },

  queryWfxwDetailByJszh(caller, _, jszh) {
    const licence = findOpened(caller, jszh);
    // The name tells apart what residents have entered under the same number
    const isHis = ({ zjhm, dsr }: TraffRecord) => zjhm === licence?.sfzmhm && (dsr ?? licence?.xm) === licence?.xm;
    return byKind(licence ? pastViolationsOf(caller.world).filter(isHis) : []);
  },

  queryWfxwExplanation(_, _first, kind) {
    const explanation = kinds.find(({ name }) => name === kind)?.explanation;
    return explanation ? [new Map([["explanation", explanation]])] : [];
  },

  /** How often the same was seen at the same place in the last 30 days. */
  queryWfxwCountByHphm({ world }, _authority, code, place, kind) {
    const count = recentCases(world).find((one) => one.code === code && one.at === place)?.times;
    const category = kind === "violation" ? "现场执法" : "电子警察";
    const answer = { category, count: String(count) };
    return count ? [new Map(Object.entries(answer))] : [];
  },
});
