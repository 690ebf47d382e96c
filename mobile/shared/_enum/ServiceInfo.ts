import { constants } from "./constants";

/** Services of the home page by title, with the key that server and screens know them by. */
export const ServiceInfo = constants(
  {
    车辆违章: { key: "clwz" },
    驾驶证: { key: "jszxx" },
    交管新闻: { key: "jgxw_close" },
    ETC查询缴纳: { key: "etc_close" },
    行车记录: { key: "xcjl" },
    车辆保险: { key: "clbx_close" },
    快撤理赔点告知: { key: "kclb_close" },
    高发违停: { key: "gfwt_close" },
    路口视频: { key: "lksp_close" },
    附近终端: { key: "fjzd" },
    随手拍: { key: "ssp_close" },
    互联驾驶: { key: "hljs_close" },
    限行管制: { key: "xxgz_close" },
    拍违停: { key: "pwt_close" },
  },
  (services) => ({ getByKey: (key: string | null) => services.find((service) => service.key === key) }),
);

/** Services that were closed once have it in their keys. Messages, shortcuts and reminders know them without it. */
export const withoutClose = (service: string) => service.replace("_close", "");
