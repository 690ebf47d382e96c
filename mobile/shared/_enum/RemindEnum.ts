/*
 * Links services to push groups, taking each number from `PushMsgGroup` except the 14 of 拍违停,
 * which has no entry there.
 */
import { constants } from "./constants";
import { PushMsgGroup } from "./PushMsgGroup";
import { withoutClose } from "./ServiceInfo";

/** Services whose pushed messages the home page shows as reminders, with the group of these messages. */
export const RemindEnum = constants(
  {
    车辆违章: { key: "clwz", pushGroup: PushMsgGroup.clwz.group },
    驾驶证: { key: "jszxx", pushGroup: PushMsgGroup.jszxx.group },
    行车记录: { key: "xcjl", pushGroup: PushMsgGroup.xcjl.group },
    ETC查询缴纳: { key: "etc", pushGroup: PushMsgGroup.etc.group },
    车辆保险: { key: "clbx", pushGroup: PushMsgGroup.clbx.group },
    互联驾驶: { key: "hljs", pushGroup: PushMsgGroup.hljs.group },
    限行管制: { key: "xxgz", pushGroup: PushMsgGroup.xxgz.group },
    拍违停: { key: "pwt", pushGroup: 14 },
  },
  (services) => ({
    // The keys here lack the suffix, so "etc_close" is cut to "etc" before comparing; an unknown
    // service gives undefined.
    getByService: (service: string) => services.find(({ key }) => key === withoutClose(service)),
  }),
);
