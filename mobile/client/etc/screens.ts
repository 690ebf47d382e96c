import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupETCSelectCardView: () => import("./SetupETCSelectCardView"),
  SetupEtcAddVehView: () => import("./SetupEtcAddVehView"),
  SetupEtcPayInfoView: () => import("./SetupEtcPayInfoView"),
  SetupEtcPaySuccessdView: () => import("./SetupEtcPaySuccessdView"),
  SetupEtcPayView: () => import("./SetupEtcPayView"),
  SetupEtcServiceView: () => import("./SetupEtcServiceView"),
  SetupEtcStanderView: () => import("./SetupEtcStanderView"),
  SetupEtcVecListView: () => import("./SetupEtcVecListView"),
  SetupEtcYywdView: () => import("./SetupEtcYywdView"),
  SetupQueryContributeView: () => import("./SetupQueryContributeView"),
};
