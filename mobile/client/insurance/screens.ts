import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupAccountManagerDetailView: () => import("./SetupAccountManagerDetailView"),
  SetupAutoInsuranceServeView: () => import("./SetupAutoInsuranceServeView"),
  SetupManagerNearbyView: () => import("./SetupManagerNearbyView"),
  SetupManagerQueryView: () => import("./SetupManagerQueryView"),
  SetupPreferentialActivityView: () => import("./SetupPreferentialActivityView"),
};
