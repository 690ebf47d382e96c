import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { queryInspection } from "./inspection";

/** Stands for the server's refusal to list the violations of a clean vehicle, with its words in `errCode`. */
export class CleanAnswer extends QuerySurveilResponse {
  /** Without a field of its own it would be the same type. */
  readonly isClean = true;
}

/**
 * Asks for the violations of a vehicle. The server refuses to say that there are none; here that is a `CleanAnswer`. Other
 * answers bring the end of the inspection with them. For a clean vehicle the register knows it, and tells it to `inspection`
 * later.
 */
export function findViolations(
  request: QuerySurveilRequest,
  answer: AsyncCallback<QuerySurveilResponse | null>,
  inspection?: AsyncCallback<string | null>,
) {
  MyRPC.getTraffRemoteService().queryTraffs(request, {
    onSuccess: (found) => answer.onSuccess(found),
    onFailure(failure) {
      const isClean = failure instanceof WebTransException && failure.code?.includes("L-TT01");
      if (!isClean) return answer.onFailure(failure);
      answer.onSuccess(CleanAnswer.of({ traffRecords: [], errCode: failure.message }));
      if (inspection) queryInspection(request, inspection);
    },
  });
}

/** Asks for those of the user's current vehicle, and keeps for the home page what it shows of them. */
export function findOwnViolations(answer: AsyncCallback<QuerySurveilResponse | null>) {
  const { hphm = null, hpzl = null, clsbdh = null } = MySession.user?.currentVehicle ?? {};
  const keep = MySession.homeSummaryKeeper("vehicle");
  findViolations(
    QuerySurveilRequest.of({ hphm, hpzl, clsbdh, enter: true }),
    {
      onSuccess(found) {
        // Of a clean vehicle the end of the inspection is still to come
        if (found instanceof CleanAnswer) keep({ wfCount: 0 });
        else if (found) keep({ hphm, wfCount: found.traffRecords?.length ?? 0, yxqz: found.yxqzText });
        answer.onSuccess(found);
      },
      onFailure: (failure) => answer.onFailure(failure),
    },
    {
      onSuccess: (yxqz) => keep({ hphm, wfCount: 0, yxqz }),
      // Where the network fails, the next visit of the home page asks again
      onFailure: (failure) => failure instanceof WebTransException && keep({ hphm, wfCount: 0, yxqz: null }),
    },
  );
}
