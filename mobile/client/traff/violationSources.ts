// Where the violations of the list come from: a vehicle, the user's driving licence, or what is settled.
import { JszRequest } from "../../shared/model/JszRequest";
import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import { TraffRecord } from "../../shared/model/TraffRecord";
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { loadCarAndJszInfo, saveCarAndJszInfo } from "./homeSummary";
import { queryInspection } from "./inspection";
import { otherCar } from "./violationQuery";

interface Found {
  violations: readonly TraffRecord[];
  /** Type of the vehicle. */
  cllx?: string | null;
  /** Why there are none. */
  emptyText?: string;
}

type Answer = AsyncCallback<Found>;

/** What the server says of those who have done nothing wrong is no failure. */
const takeClean = (failure: unknown, code: string, answer: Answer) => {
  const isClean = failure instanceof WebTransException && failure.code?.includes(code);
  if (isClean) answer.onSuccess({ violations: [], emptyText: failure.message });
  return isClean;
};

/** The violations of the other car that was asked for, or else of the user's current one. */
export function findOfVehicle(answer: Answer) {
  const other = otherCar.get();
  const take = ({ traffRecords, cllx }: QuerySurveilResponse) =>
    answer.onSuccess({ violations: traffRecords ?? [], cllx });
  if (other?.answer) {
    // The next time it may be out of date
    otherCar.put({ request: other.request });
    return take(other.answer);
  }
  const { hphm = null, hpzl = null, clsbdh = null } = MySession.user?.currentVehicle ?? {};
  const request = other?.request ?? QuerySurveilRequest.of({ hphm, hpzl, clsbdh, enter: true });
  const keep = other ? () => {} : keeperForHome(request);
  MyRPC.getTraffRemoteService().queryTraffs(request, {
    onSuccess(found) {
      if (!found) return answer.onSuccess({ violations: [] });
      keep(found.traffRecords?.length ?? 0, found.yxqzText);
      take(found);
    },
    onFailure(failure) {
      if (takeClean(failure, "L-TT01", answer)) return keep(0);
      const isOfServer = failure instanceof WebTransException || !MyPhoneHandlerManager.isOnline;
      answer.onFailure(isOfServer ? failure : new WebTransException(null, "查询失败，请重试。"));
    },
  });
}

/** Keeps for the home page what was found, unless somebody else is logged in by then. */
function keeperForHome(vehicle: QuerySurveilRequest) {
  const { hphm } = vehicle;
  const session = MySession.sessionNo;
  const keep = (values: { wfCount: number; yxqz: string | null }) => {
    if (session === MySession.sessionNo) saveCarAndJszInfo(Object.assign(loadCarAndJszInfo(), { hphm, ...values }));
  };
  return (wfCount: number, yxqz?: string | null) => {
    if (yxqz !== undefined) return keep({ wfCount, yxqz });
    // A clean vehicle comes without its inspection
    const known = loadCarAndJszInfo();
    keep({ wfCount, yxqz: known.hphm === hphm ? known.yxqz : null });
    queryInspection(vehicle, { onSuccess: (end) => keep({ wfCount, yxqz: end }), onFailure() {} });
  };
}

/** What was decided against the driver. */
export function findOfLicence(answer: Answer) {
  const { jszh = null, dabh = null } = MySession.user ?? {};
  MyRPC.getTraffRemoteService().queryViolation(JszRequest.of({ jszh, dabh }), {
    onSuccess: (found) => answer.onSuccess({ violations: found?.traffRecords ?? [] }),
    onFailure: (failure) => takeClean(failure, "L-TT02", answer) || answer.onFailure(failure),
  });
}

/** A settled violation in the form of an open one, with its fine in fen. */
export function fromPast({ bh, fkje, wfnr, wflx, hphm, hpzl, wfdz, wfjfs, wfsj, wfxw }: WfxwDetailInfo) {
  const isDecided = wflx === "1";
  return TraffRecord.of({
    ...{ wflx, hphm, hpzl, wfdz, wfjfs, wfsj, wfxw },
    [isDecided ? "jdsbh" : "xh"]: bh,
    fkje: fkje && String(Math.round(Number(fkje) * 100)),
    wfxwmc: wfnr,
    fxjg: bh?.slice(0, 4) ?? null,
  });
}
