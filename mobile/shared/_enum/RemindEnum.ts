import { constants } from "./constants";
import { withoutClose } from "./ServiceInfo";

/** Services whose pushed messages the home page shows as reminders, with the group of these messages. */
export const RemindEnum = constants(
  {
    车辆违章: { key: "clwz", pushGroup: 2 },
    驾驶证: { key: "jszxx", pushGroup: 4 },
    行车记录: { key: "xcjl", pushGroup: 3 },
    ETC查询缴纳: { key: "etc", pushGroup: 9 },
    车辆保险: { key: "clbx", pushGroup: 8 },
    互联驾驶: { key: "hljs", pushGroup: 12 },
    限行管制: { key: "xxgz", pushGroup: 13 },
    拍违停: { key: "pwt", pushGroup: 14 },
  },
  (services) => ({
    getByService: (service: string) => services.find(({ key }) => key === withoutClose(service)),
  }),
);
