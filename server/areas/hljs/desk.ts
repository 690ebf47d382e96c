import { desk } from "../../area";
import { send } from "../../messages";

export default desk({
  news: {
    hljs_close: ({ world, user }) =>
      send(world, user, {
        service: "hljs_close",
        type: "HLJS_AZTX",
        title: "互联驾驶",
        line: "您预约的智能后视镜已到店，请前往安装",
      }),
  },
});
