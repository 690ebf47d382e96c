import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupLimit2View: () => import("./SetupLimit2View"),
  SetupLimitDetailView: () => import("./SetupLimitDetailView"),
  SetupLimitView: () => import("./SetupLimitView"),
  SetupQueryLimitByAreaView: () => import("./SetupQueryLimitByAreaView"),
  SetupXxgzServiceView: () => import("./SetupXxgzServiceView"),
};
