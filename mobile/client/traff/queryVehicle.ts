import type { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import type { QuerySurveilResponse } from "../../shared/model/QuerySurveilResponse";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { findViolations } from "./findViolations";
import { collectVehicle } from "./savedVehicles";
import { saveTraffSummary } from "./vehicleSummary";

/** Asks for the violations of any vehicle. The phone keeps what they come to, and the account the vehicle, if it shall. */
export function queryVehicle(request: QuerySurveilRequest, answer: AsyncCallback<QuerySurveilResponse | null>) {
  const session = MySession.sessionNo;
  let found: QuerySurveilResponse | null = null;
  const keep = () => {
    // Somebody else may be logged in by now
    if (found && session === MySession.sessionNo) saveTraffSummary(request, found);
  };
  const take = {
    onSuccess(response: QuerySurveilResponse | null) {
      found = response;
      keep();
      if (session === MySession.sessionNo) collectVehicle(request);
      answer.onSuccess(response);
    },
    onFailure: (failure: unknown) => answer.onFailure(failure),
  };
  findViolations(request, take, {
    onSuccess(end) {
      if (found) found.yxqzText = end;
      keep();
    },
    onFailure() {},
  });
}
