import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupJlxcExplainView: () => import("./SetupJlxcExplainView"),
  SetupRoadSpeedView: () => import("./SetupRoadSpeedView"),
  SetupStatusTucaoView: () => import("./SetupStatusTucaoView"),
};
