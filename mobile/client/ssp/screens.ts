import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupChooseLkldView: () => import("./SetupChooseLkldView"),
  SetupJBListView: () => import("./SetupJBListView"),
  SetupPicturesView: () => import("./SetupPicturesView"),
  SetupPwtServiceView: () => import("./SetupPwtServiceView"),
  SetupPwtView: () => import("./SetupPwtView"),
  SetupSampleView: () => import("./SetupSampleView"),
  SetupSspHomeView: () => import("./SetupSspHomeView"),
  SetupSspSubmitSuccessView: () => import("./SetupSspSubmitSuccessView"),
};
