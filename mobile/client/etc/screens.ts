import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupEtcServiceView: () => import("./SetupEtcServiceView"),
};
