import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupPreOrderConfirmView: () => import("./SetupPreOrderConfirmView"),
  SetupPreOrderPaySuccessdView: () => import("./SetupPreOrderPaySuccessdView"),
  SetupPreOrderPayView: () => import("./SetupPreOrderPayView"),
  SetupPreOrderQueryView: () => import("./SetupPreOrderQueryView"),
};
