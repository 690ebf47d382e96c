import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupAboutView: () => import("./SetupAboutView"),
  SetupAdviseView: () => import("./SetupAdviseView"),
  SetupAdviseView2: () => import("./SetupAdviseView2"),
  SetupSettingHomeView: () => import("./SetupSettingHomeView"),
};
