import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupMyRoadVideoView: () => import("./SetupMyRoadVideoView"),
  SetupRoadPicInfoView: () => import("./SetupRoadPicInfoView"),
  SetupRoadVideoHomeView: () => import("./SetupRoadVideoHomeView"),
  SetupRoadVideoView: () => import("./SetupRoadVideoView"),
  SetupSaveRoadInfoView: () => import("./SetupSaveRoadInfoView"),
  SetupShareRoadView: () => import("./SetupShareRoadView"),
};
