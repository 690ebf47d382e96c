import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupHljsServiceView: () => import("./SetupHljsServiceView"),
};
