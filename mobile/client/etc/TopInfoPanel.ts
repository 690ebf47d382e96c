import type { EtcSummary } from "../../shared/model/EtcSummary";
import * as MySession from "../core/MySession";
import { facts } from "../core/ui/facts";

/** Whose toll account it is. */
export const template = ({ hphm, czxm }: EtcSummary) =>
  facts([
    ["车牌号码", hphm],
    ["车主姓名", czxm],
    ["缴纳城市", MySession.getCurrentCity()],
  ]);
