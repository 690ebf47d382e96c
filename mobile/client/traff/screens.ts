import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupClwzServiceView: () => import("./SetupClwzServiceView"),
  SetupJszServiceView: () => import("./SetupJszServiceView"),
  SetupPunishBookPayView: () => import("./SetupPunishBookPayView"),
  SetupPunishBookView: () => import("./SetupPunishBookView"),
  SetupQueryPunishBookView: () => import("./SetupQueryPunishBookView"),
  SetupSurveilPhotoView: () => import("./SetupSurveilPhotoView"),
  SetupTraffSelectCardView: () => import("./SetupTraffSelectCardView"),
  SetupViolationsPayView: () => import("./SetupViolationsPayView"),
};
