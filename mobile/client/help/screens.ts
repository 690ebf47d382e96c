import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupKnowSearchResultView: () => import("./SetupKnowSearchResultView"),
  SetupKnowSearchView: () => import("./SetupKnowSearchView"),
};
