import type { Screens } from "../core/screens";

export const screens: Screens = {
  DrunkDrivingView: () => import("./DrunkDrivingView"),
  HighOccurMap: () => import("./HighOccurMap"),
  HighOccurViolation: () => import("./HighOccurViolation"),
};
