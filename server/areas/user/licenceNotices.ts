import { PushType } from "../../../mobile/shared/model/PushType";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { accountsOf } from "../../accounts";
import { firstDay } from "../../area";
import { inDays, past } from "../../cityTime";
import type { Notice } from "../../messages";
import { findLicence } from "../../register";
import type { World } from "../../World";
import { remind, whenDue } from "../../whenDue";

const where = "请携带身份证和照片到青屏路262号车辆管理所换证。";

/** What the holder of a licence hears that ends in so many days, or has ended. */
export function licenceNotice(days: number): Notice {
  const end = days < 0 ? "您的驾驶证已到期" : `您的驾驶证${inDays(days)}到期`;
  return {
    service: "jszxx",
    type: PushType.驾驶证换证.code,
    title: "驾驶证换证",
    line: `${end}，请及时换证`,
    text: `${end}，${where}`,
  };
}

/** Whose licence ends soon, or has ended, is told. */
function remindOfLicence(world: World, user: UUser, time?: string) {
  const lastDay = findLicence(world, user)?.yxqz;
  if (lastDay) remind(world, user, { name: "licence", lastDay, ahead: 90, notice: licenceNotice }, time);
}

whenDue((world, user) => remindOfLicence(world, user));

export default firstDay("licence notices", (world) => {
  for (const { user } of accountsOf(world).values()) remindOfLicence(world, user, past(3, "09:00"));
});
