import { desk } from "../../area";
import { send } from "../../messages";

export default desk({
  news: {
    xcjl: ({ world, user }) =>
      send(world, user, {
        service: "xcjl",
        type: "XCJL_SHTG",
        title: "行车记录",
        line: "您上传的行车录像已通过审核，感谢您的参与",
      }),
  },
});
