import { PushType } from "../../../mobile/shared/model/PushType";
import { findAccount } from "../../accounts";
import { firstDay } from "../../area";
import { past, toDayText } from "../../cityTime";
import { type Notice, send } from "../../messages";
import { licencesOf } from "../../register";

export const licenceNotice: Notice = {
  service: "jszxx",
  type: PushType.驾驶证换证.code,
  title: "驾驶证换证",
  line: "您的驾驶证将于90天后到期，请及时换证",
  text: "您的驾驶证将于90天后到期，请携带身份证和照片到青屏路262号车辆管理所换证。",
};

/** Whose licence ends soon has been told. */
export default firstDay("licence notices", (world) => {
  for (const { dh, yxqz } of licencesOf(world)) {
    const account = findAccount(world, dh);
    if (account && String(yxqz) >= toDayText() && String(yxqz) < toDayText(90))
      send(world, account.user, licenceNotice, past(3, "09:00"));
  }
});
