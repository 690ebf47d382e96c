import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupAccountManagerDetailView: () => import("./SetupAccountManagerDetailView"),
  SetupAutoInsuranceServeView: () => import("./SetupAutoInsuranceServeView"),
  SetupInsuranceChatView: () => import("./SetupInsuranceChatView"),
  SetupInsuranceEnquiryView: () => import("./SetupInsuranceEnquiryView"),
  SetupInsuranceInfoView: () => import("./SetupInsuranceInfoView"),
  SetupManagerNearbyView: () => import("./SetupManagerNearbyView"),
  SetupManagerQueryView: () => import("./SetupManagerQueryView"),
  SetupPreferentialActivityView: () => import("./SetupPreferentialActivityView"),
  SetupQuotedHistoryView: () => import("./SetupQuotedHistoryView"),
};
