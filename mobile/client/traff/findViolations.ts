import type { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { queryInspection } from "./inspection";

/**
 * Asks for the violations of a vehicle. The server refuses to say that there are none; here that is an empty answer, with
 * its words in `errCode`. Other answers bring the end of the inspection with them. For a clean vehicle the register knows
 * it, and tells it to `inspection` later.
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
      answer.onSuccess(QuerySurveilResponse.of({ traffRecords: [], errCode: failure.message }));
      if (inspection) queryInspection(request, inspection);
    },
  });
}
