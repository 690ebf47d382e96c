import type { Screens } from "../core/screens";

export const screens: Screens = {
  DrunkDrivingView: () => import("./DrunkDrivingView"),
  HighOccurMap: () => import("./HighOccurMap"),
  HighOccurViolation: () => import("./HighOccurViolation"),
  LawRegulation: () => import("./LawRegulation"),
  SetupAnalyseErrorView: () => import("./SetupAnalyseErrorView"),
  SetupAnalyseHomeView: () => import("./SetupAnalyseHomeView"),
  SetupAnalyseVecListView: () => import("./SetupAnalyseVecListView"),
  SetupHistoricalDataAnalyseView: () => import("./SetupHistoricalDataAnalyseView"),
  SetupJdcAnalyseView: () => import("./SetupJdcAnalyseView"),
  SetupPhotoView: () => import("./SetupPhotoView"),
  SetupVecDetailView: () => import("./SetupVecDetailView"),
  SetupWfxwListView: () => import("./SetupWfxwListView"),
};
