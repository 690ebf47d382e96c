import { Hpzl } from "../../../mobile/shared/_enum/Hpzl";
import { QuerySurveilResponse } from "../../../mobile/shared/model/QuerySurveilResponse";
import { QueryViolationResponse } from "../../../mobile/shared/model/QueryViolationResponse";
import { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { TraffRemoteService } from "../../../mobile/shared/TraffRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { findCity } from "../../cities";
import { checkVehicle, findOpened, isIssued, numberOf, openLicence } from "../../register";
import { checkCaptcha } from "../user/captcha";
import { violationsOf } from "./violations";

/** The register's code of a passenger car, and of whatever else has a plate. */
const typeOf = (hpzl: string | null) => (hpzl === Hpzl.小型汽车.code ? "K33" : "X99");

export default handlers(TraffRemoteService, {
  /**
   * Whatever a form sends besides the plate must be right. Who has only read that in the street doesn't learn who drove.
   */
  queryTraffs(caller, request) {
    const { world } = caller;
    if (request.validatecode) checkCaptcha(caller, request.validatecode);
    const vehicle = checkVehicle(caller, request);
    const traffRecords = violationsOf(world)
      .filter(({ hphm, hpzl }) => hphm === request.hphm && hpzl === request.hpzl)
      .map((violation) =>
        (vehicle && request.clsbdh?.trim()) || findOpened(caller, violation.zjhm)
          ? violation
          : TraffRecord.of({ ...violation, dsr: null, zjhm: null }),
      );
    if (!traffRecords.length) throw new WebTransException("L-TT01", "亲，您的车辆没有违法");
    return QuerySurveilResponse.of({ traffRecords, yxqzText: vehicle?.yxqz ?? null, cllx: typeOf(request.hpzl) });
  },

  /** What officers have decided against the driver. */
  queryViolation(caller, request) {
    const { world } = caller;
    const jszh = numberOf(request.jszh);
    if (isIssued(jszh)) openLicence(caller, request);
    const traffRecords = violationsOf(world).filter(({ jdsbh, zjhm }) => jdsbh && zjhm === jszh);
    if (!traffRecords.length) throw new WebTransException("L-TT02", "亲，您的驾驶证没有违法");
    return QueryViolationResponse.of({ traffRecords });
  },

  getCityName: (_, code) => findCity(code)?.city ?? null,
});
