import type { Screens } from "../core/screens";

export const screens: Screens = {
  CarBrandConcartSelectView: () => import("./CarBrandConcartSelectView"),
  CitySelectView: () => import("./CitySelectView"),
};
