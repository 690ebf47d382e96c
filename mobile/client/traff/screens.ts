import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupClwzServiceView: () => import("./SetupClwzServiceView"),
  SetupJszServiceView: () => import("./SetupJszServiceView"),
  SetupSurveilPhotoView: () => import("./SetupSurveilPhotoView"),
};
