import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupFastClaimAddressView: () => import("./SetupFastClaimAddressView"),
  SetupFastClaimView: () => import("./SetupFastClaimView"),
};
