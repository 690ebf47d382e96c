import { QuerySurveilRequest } from "../../shared/model/QuerySurveilRequest";
import * as MyRPC from "../core/MyRPC";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as DateUtil from "../core/util/DateUtil";

/** Asks the register when a vehicle's inspection ends: "yyyy-MM-dd HH:mm:ss", or null where it doesn't know. */
export const queryInspection = (
  { hphm, hpzl }: Pick<QuerySurveilRequest, "hphm" | "hpzl">,
  answer: AsyncCallback<string | null>,
) =>
  MyRPC.getTraffRemoteService().queryVehicleInfo(QuerySurveilRequest.of({ hphm, hpzl }), {
    onSuccess: (vehicle) =>
      answer.onSuccess(vehicle?.yxqz ? DateUtil.format("yyyy-MM-dd HH:mm:ss", vehicle.yxqz) : null),
    onFailure: (failure) => answer.onFailure(failure),
  });
