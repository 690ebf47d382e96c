import type * as cameraVisit from "../../mobile/client/roadvideo/cameraVisit";
import { AddressAndDeviceInfoV2 } from "../../mobile/shared/model/AddressAndDeviceInfoV2";
import { URoadLineInfo } from "../../mobile/shared/model/URoadLineInfo";
import type { Samples } from "../openSample";

const camera = AddressAndDeviceInfoV2.of({
  ipaddress: "10.90.1.1",
  sourcepath: "1",
  district: "云桥区",
  tag: "滨江东路云桥路口",
  title: "滨江东路云桥路口 由西向东",
});
/** One camera of the crossing is collected. */
const visit = {
  cameraVisit: {
    district: "云桥区",
    crossing: [camera],
    roads: [],
    collected: new Map([[0, camera]]),
    pictures: new Map<string | null, string>(),
  },
};

export const samples: Samples<typeof cameraVisit> = {
  SetupRoadPicInfoView: visit,
  SetupSaveRoadInfoView: visit,
  SetupRoadVideoView: visit,
  SetupMyRoadVideoView: { savedRoad: URoadLineInfo.of({ id: 1, lineName: "上班", lineId: "line1" }) },
};
