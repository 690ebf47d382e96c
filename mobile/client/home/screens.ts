import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupChooseCityView: () => import("./SetupChooseCityView"),
  SetupHomeView: () => import("./SetupHomeView"),
  SetupNewsCardView: () => import("./SetupNewsCardView"),
  SetupNewsDetailView: () => import("./SetupNewsDetailView"),
  SetupPreLoginView: () => import("./SetupPreLoginView"),
  SetupProvinceDetailView: () => import("./SetupProvinceDetailView"),
  SetupRemindDetailView: () => import("./SetupRemindDetailView"),
  SetupRemindView: () => import("./SetupRemindView"),
  SetupSearchTermialMapView: () => import("./SetupSearchTermialMapView"),
  SetupTerminalMapView: () => import("./SetupTerminalMapView"),
};
