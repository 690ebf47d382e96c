import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupBaspMainView: () => import("./SetupBaspMainView"),
  SetupXcjlServiceView: () => import("./SetupXcjlServiceView"),
};
