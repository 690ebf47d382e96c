import { QuerySurveilResponse } from "../../../mobile/shared/model/QuerySurveilResponse";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { findVehicle } from "../../register";
import { violationsOf } from "./violations";

export default handlers(TraffRemoteService, {
  queryTraffs({ world }, request) {
    const traffRecords = violationsOf(world).filter(({ hphm, hpzl }) => hphm === request.hphm && hpzl === request.hpzl);
    if (!traffRecords.length) throw new WebTransException("L-TT01", "亲，您的车辆没有违法");
    return QuerySurveilResponse.of({ traffRecords, yxqzText: findVehicle(world, request)?.yxqz ?? null });
  },
});
