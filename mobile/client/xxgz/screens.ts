import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupXxgzServiceView: () => import("./SetupXxgzServiceView"),
};
