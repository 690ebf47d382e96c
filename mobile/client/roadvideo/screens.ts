import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupRoadVideoHomeView: () => import("./SetupRoadVideoHomeView"),
  SetupRoadPicInfoView: () => import("./SetupRoadPicInfoView"),
  SetupSaveRoadInfoView: () => import("./SetupSaveRoadInfoView"),
  SetupMyRoadVideoView: () => import("./SetupMyRoadVideoView"),
  SetupRoadVideoView: () => import("./SetupRoadVideoView"),
  SetupShareRoadView: () => import("./SetupShareRoadView"),
};
