import type { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import * as MySession from "../core/MySession";

/** Whether the user can handle a violation in the app. Points without a fine are only for who has proved his name. */
export function canHandle({ wflx, wfjfs }: TraffRecord) {
  const { 已处罚的违法事实, 非现场违法事实, 非现场违法事实_罚金为零 } = WflxEnum;
  if (wflx === 非现场违法事实_罚金为零.code) return MySession.isRealNameUser() || /^\s*0+\s*$/.test(wfjfs ?? "");
  return wflx === 已处罚的违法事实.code || wflx === 非现场违法事实.code;
}
