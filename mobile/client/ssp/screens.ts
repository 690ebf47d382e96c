import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupPwtServiceView: () => import("./SetupPwtServiceView"),
};
