// Where the violations of the list come from: a vehicle, the user's driving licence, or what is settled.
import { JszRequest } from "../../shared/model/JszRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { CleanAnswer, findOwnViolations, findViolations } from "./findViolations";
import { orDash } from "./orDash";
import { otherCar } from "./violationQuery";

/** What an answer brings for a list. */
export interface Found {
  violations: readonly TraffRecord[];
  /** Type of the vehicle. */
  cllx?: string | null;
  /** Why there are none. */
  emptyText?: string | null | undefined;
}

type Answer = AsyncCallback<Found>;

/** The violations of the other car that was asked for, or else of the user's current one. */
export function findOfVehicle(answer: Answer) {
  const other = otherCar.get();
  const take = (found: QuerySurveilResponse) => {
    const { traffRecords, cllx } = found;
    const problem = found instanceof CleanAnswer ? null : found.errCode;
    answer.onSuccess({ violations: traffRecords ?? [], cllx, emptyText: problem || "亲，您的车辆没有违法" });
  };
  if (other?.answer) {
    // The next time it may be out of date
    otherCar.put({ request: other.request });
    return take(other.answer);
  }
  const show: AsyncCallback<QuerySurveilResponse | null> = {
    onSuccess(found) {
      if (found) take(found);
      else answer.onSuccess({ violations: [] });
    },
    onFailure(failure) {
      const isOfServer = failure instanceof WebTransException || !MyPhoneHandlerManager.isOnline;
      answer.onFailure(isOfServer ? failure : new WebTransException(null, "查询失败，请重试。"));
    },
  };
  if (other) findViolations(other.request, show);
  else findOwnViolations(show);
}

/** What was decided against the holder of a licence; of the user's own if none is named. */
export function findOfLicence(answer: Answer, named?: JszRequest) {
  const { jszh = null, dabh = null } = MySession.user ?? {};
  MyRPC.getTraffRemoteService().queryViolation(named ?? JszRequest.of({ jszh, dabh }), {
    onSuccess: (found) => answer.onSuccess({ violations: found?.traffRecords ?? [] }),
    onFailure(failure) {
      // Who has done nothing wrong is no failure
      const isClean = failure instanceof WebTransException && failure.code?.includes("L-TT02");
      if (isClean) answer.onSuccess({ violations: [], emptyText: failure.message });
      else answer.onFailure(failure);
    },
  });
}

/** A settled violation in the form of an open one. But its fine is in yuan, and shown as it comes. */
export function fromPast({ bh, fkje, wfnr, wflx, hphm, hpzl, wfdz, wfjfs, wfsj, wfxw }: WfxwDetailInfo) {
  const isDecided = wflx === WflxEnum.已处罚的违法事实.code;
  return TraffRecord.of({
    wflx,
    hphm,
    hpzl,
    wfdz,
    wfjfs,
    wfsj,
    wfxw,
    [isDecided ? "jdsbh" : "xh"]: bh,
    fkje: orDash(fkje),
    wfxwmc: wfnr,
    fxjg: bh?.slice(0, 4) ?? null,
  });
}
