import { PushType } from "../../../mobile/shared/model/PushType";
import { desk } from "../../area";
import { send } from "../../messages";
import { managerOf } from "./managers";
import { renewOffer } from "./offers";

export default desk({
  news: {
    clbx_close({ world, user }) {
      send(world, user, {
        service: "clbx_close",
        type: PushType.车险到期.code,
        title: "车险到期",
        line: "您的车辆保险将于30天后到期，请及时续保",
      });
      const manager = managerOf(world, user);
      if (manager) renewOffer(world, manager.id);
    },
  },
});
