import { PushType } from "../../../mobile/shared/model/PushType";
import type { TraffRecord } from "../../../mobile/shared/model/TraffRecord";
import { accountsOf } from "../../accounts";
import { firstDay } from "../../area";
import { past, todayAt } from "../../cityTime";
import { type Notice, send } from "../../messages";
import { violationsOf } from "./violations";

export const violationNotice = ({ hphm, wfdz }: TraffRecord): Notice => ({
  service: "clwz",
  type: PushType.电子警察.code,
  title: "电子警察",
  line: `您的车辆${hphm}有1笔新的违法记录，请及时处理`,
  text: `您的车辆${hphm}在${wfdz}有1笔新的违法记录，请及时处理。`,
});

/** Everybody has heard of the newest violation of each of his vehicles. */
export default firstDay("violation notices", (world) => {
  for (const { user } of accountsOf(world)) {
    for (const [index, { hphm }] of (user.vehicles ?? []).entries()) {
      const newest = violationsOf(world).find((violation) => violation.hphm === hphm);
      if (newest) send(world, user, violationNotice(newest), index ? past(1, "18:20") : todayAt("07:42"));
    }
  }
});
