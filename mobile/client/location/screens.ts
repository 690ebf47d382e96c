import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupAccidentReportView: () => import("./SetupAccidentReportView"),
  SetupJlxcExplainView: () => import("./SetupJlxcExplainView"),
  SetupMyRoadLineView: () => import("./SetupMyRoadLineView"),
  SetupRoadLineDetailView: () => import("./SetupRoadLineDetailView"),
  SetupRoadRescueView: () => import("./SetupRoadRescueView"),
  SetupRoadSpeedView: () => import("./SetupRoadSpeedView"),
  SetupStatusTucaoView: () => import("./SetupStatusTucaoView"),
};
