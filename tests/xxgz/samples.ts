import type * as openedControl from "../../mobile/client/xxgz/openedControl";
import type { Samples } from "../openSample";

export const samples: Samples<typeof openedControl> = {
  SetupLimitDetailView: {
    openedControl: {
      title: "滨江东路路面维修",
      startdate: "2024-05-15",
      enddate: "2024-05-30",
      starttime: "22:00",
      endtime: "06:00",
      startpos: "滨江东路云桥路口",
      endpos: "滨江东路书院路口",
      jeeves: "3",
      limitdesc: "夜间占用<b>两条车道</b>施工;请减速慢行。",
      detouradvice: "云台大道",
      area: "Varnholt市Varnholt市",
    },
  },
};
