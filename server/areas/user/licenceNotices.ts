import { PushType } from "../../../mobile/shared/model/PushType";
import { findAccount } from "../../accounts";
import { firstDay } from "../../area";
import { daysBetween, past, toDayText } from "../../cityTime";
import { type Notice, send } from "../../messages";
import { licencesOf } from "../../register";

const where = "请携带身份证和照片到青屏路262号车辆管理所换证。";

/** What the holder of a licence hears that ends in so many days, or has ended. */
export function licenceNotice(days: number): Notice {
  const end = days < 0 ? "您的驾驶证已到期" : `您的驾驶证将于${days}天后到期`;
  return {
    service: "jszxx",
    type: PushType.驾驶证换证.code,
    title: "驾驶证换证",
    line: `${end}，请及时换证`,
    text: `${end}，${where}`,
  };
}

/** Whose licence ends soon, or has ended, has been told. */
export default firstDay("licence notices", (world) => {
  for (const { dh, yxqz } of [...licencesOf(world).values()].flat()) {
    const account = findAccount(world, dh);
    const days = daysBetween(toDayText(-3), String(yxqz));
    if (account && days <= 90) send(world, account.user, licenceNotice(days), past(3, "09:00"));
  }
});
