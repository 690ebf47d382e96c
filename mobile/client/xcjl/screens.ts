import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupXcjlServiceView: () => import("./SetupXcjlServiceView"),
};
