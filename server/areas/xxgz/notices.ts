import type { UUser } from "../../../mobile/shared/model/UUser";
import { keepPerUser } from "../../accounts";
import { desk } from "../../area";
import { past, toDayText, toTimeText } from "../../cityTime";
import { type Notice, send } from "../../messages";
import type { World } from "../../World";
import { whenDue } from "../../whenDue";
import { newestWork, restrictionFor } from "./restrictions";

const restrictionNotice = (hphm: string): Notice => ({
  service: "xxgz_close",
  type: "XXGZ_MRTX",
  title: "今日限行",
  ...(restrictionFor(toDayText(), hphm) ?? { line: "今日限行信息已更新。" }),
});

/** What each user has heard last: the day and the line. */
const toldOf = keepPerUser<{ day: string; line: string }>("toldRestrictions");

/** Every morning drivers learn whether they may cross the river, and again when they take another vehicle. */
export function sendRestriction(world: World, user: UUser) {
  const hphm = user.currentVehicle?.hphm;
  if (!hphm) return;
  const notice = restrictionNotice(hphm);
  const { line } = notice;
  const day = toDayText();
  const told = toldOf(world).get(Number(user.userId));
  const isFirst = told?.day !== day;
  if (!isFirst && told.line === line) return;
  toldOf(world).set(Number(user.userId), { day, line });
  const [morning, now] = [past(0, "08:00"), toTimeText()];
  send(world, user, notice, isFirst && morning < now ? morning : now);
}

whenDue(sendRestriction);

export default desk({
  news: {
    xxgz_close: ({ world, user }) =>
      send(world, user, { service: "xxgz_close", type: "XXGZ_SGTX", title: "新的施工", ...newestWork(world) }),
  },
});
