import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupChooseCityView: () => import("./SetupChooseCityView"),
  SetupHomeView: () => import("./SetupHomeView"),
  SetupNewsCardView: () => import("./SetupNewsCardView"),
  SetupNewsDetailView: () => import("./SetupNewsDetailView"),
  SetupPreLoginView: () => import("./SetupPreLoginView"),
  SetupProvinceDetailView: () => import("./SetupProvinceDetailView"),
  SetupSearchTermialMapView: () => import("./SetupSearchTermialMapView"),
  SetupTerminalMapView: () => import("./SetupTerminalMapView"),
};
