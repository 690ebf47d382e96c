import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupHelpHomeView: () => import("./SetupHelpHomeView"),
  SetupKnowSearchResultView: () => import("./SetupKnowSearchResultView"),
  SetupKnowSearchView: () => import("./SetupKnowSearchView"),
  SetupQuestionView: () => import("./SetupQuestionView"),
};
