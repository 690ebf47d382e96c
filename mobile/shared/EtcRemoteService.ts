import { EtcQueryBillResp } from "./model/EtcQueryBillResp";
import { EtcSummary } from "./model/EtcSummary";
import { Knowledge } from "./model/Knowledge";
import { listOf, method, one, plainFlag, service, text } from "./wire";

/** Toll cards. */
export const EtcRemoteService = service("EtcRemoteService", "etc", "A7CE7A8CB0E9E9E7FB8FB963BD6BA6DE", {
  /** The service outlets. */
  getYywd: method([], listOf(Knowledge)),
  /** Plate number, plate type, registration date "yyyy-MM-dd", captcha, true. */
  queryEtcInfo: method([text, text, text, text, plainFlag], one(EtcSummary)),
  /** Plate number, plate type, `clsbdh`. */
  queryWHEtcInfo: method([text, text, text], one(EtcQueryBillResp)),
});
