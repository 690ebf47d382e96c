import type { Screens } from "../core/AppSimpleActivityMapperImpl";

export const screens: Screens = {
  SetupPreLoginView: () => import("./SetupPreLoginView"),
  SetupProvinceDetailView: () => import("./SetupProvinceDetailView"),
};
