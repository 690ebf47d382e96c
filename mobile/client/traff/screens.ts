import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupClwzServiceView: () => import("./SetupClwzServiceView"),
  SetupClwzServingMainView: () => import("./SetupClwzServingMainView"),
  SetupJszServiceView: () => import("./SetupJszServiceView"),
  SetupJszServingMainView: () => import("./SetupJszServingMainView"),
  SetupLawStateView: () => import("./SetupLawStateView"),
  SetupPunishBookPayView: () => import("./SetupPunishBookPayView"),
  SetupPunishBookView: () => import("./SetupPunishBookView"),
  SetupQueryJszInfoView: () => import("./SetupQueryJszInfoView"),
  SetupQueryOtherCarView: () => import("./SetupQueryOtherCarView"),
  SetupQueryPunishBookView: () => import("./SetupQueryPunishBookView"),
  SetupQueryViolationsView: () => import("./SetupQueryViolationsView"),
  SetupSurveilPhotoView: () => import("./SetupSurveilPhotoView"),
  SetupTraffSelectCardView: () => import("./SetupTraffSelectCardView"),
  SetupViolationsHistoryView: () => import("./SetupViolationsHistoryView"),
  SetupViolationsPayView: () => import("./SetupViolationsPayView"),
  SetupWfdzView: () => import("./SetupWfdzView"),
};
