import { desk } from "../../area";
import { send } from "../../messages";

export default desk({
  news: {
    kclb_close: ({ world, user }) =>
      send(world, user, { service: "kclb_close", type: "KCLB_TX", title: "快撤理赔", line: "您附近有新的快撤理赔点" }),
  },
});
