import type { UUser } from "../../../mobile/shared/model/UUser";
import { desk } from "../../area";
import { toDayText, todayAt, toTimeText } from "../../cityTime";
import { lastMessage, type Notice, send } from "../../messages";
import type { World } from "../../World";
import { newestWork, restrictionFor } from "./restrictions";

const restrictionNotice = (hphm: string): Notice => ({
  service: "xxgz_close",
  type: "XXGZ_MRTX",
  title: "今日限行",
  ...(restrictionFor(toDayText(), hphm) ?? { line: "今日限行信息已更新。" }),
});

/** Every morning drivers learn whether they may cross the river, and again when they take another vehicle. */
export function sendRestriction(world: World, user: UUser) {
  const hphm = user.currentVehicle?.hphm;
  if (!hphm) return;
  const notice = restrictionNotice(hphm);
  const last = lastMessage(world, user, notice.type);
  const isToday = last?.pushTime?.startsWith(toDayText());
  if (!isToday) send(world, user, notice, todayAt("08:00"));
  else if (last?.pushMessage !== notice.line) send(world, user, notice, toTimeText());
}

export default desk({
  news: {
    xxgz_close: ({ world, user }) =>
      send(world, user, { service: "xxgz_close", type: "XXGZ_SGTX", title: "新的施工", ...newestWork(world) }),
  },
});
