import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupJlxcExplainView: () => import("./SetupJlxcExplainView"),
};
