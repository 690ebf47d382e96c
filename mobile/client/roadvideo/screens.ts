import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupShareRoadView: () => import("./SetupShareRoadView"),
};
