import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupPayConfirmView: () => import("./SetupPayConfirmView"),
  SetupPaySucceedView: () => import("./SetupPaySucceedView"),
  SetupPayTestView: () => import("./SetupPayTestView"),
  SetupTraffPayConfirmView: () => import("./SetupTraffPayConfirmView"),
  SetupTraffPaySucceedView: () => import("./SetupTraffPaySucceedView"),
};
