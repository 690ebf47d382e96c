import { desk } from "../../area";
import { send } from "../../messages";

export default desk({
  news: {
    pwt_close: ({ world, user }) =>
      send(world, user, {
        service: "pwt_close",
        type: "PWT_SLTX",
        title: "拍违停",
        line: "您举报的违停车辆已受理，感谢您的参与",
      }),
  },
});
