import { desk } from "../../area";
import { send } from "../../messages";

export default desk({
  news: {
    etc_close: ({ world, user }) =>
      send(world, user, {
        service: "etc_close",
        type: "ETC_YETX",
        title: "ETC余额",
        line: "您的ETC账户余额不足50元，请及时充值",
      }),
  },
});
