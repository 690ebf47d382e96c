import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupBaspMainView: () => import("./SetupBaspMainView"),
  SetupMiravSspListDetailView: () => import("./SetupMiravSspListDetailView"),
  SetupMiravSspListView: () => import("./SetupMiravSspListView"),
  SetupMiravSspPictureView: () => import("./SetupMiravSspPictureView"),
  SetupMiravSspView: () => import("./SetupMiravSspView"),
  SetupSczpMainView: () => import("./SetupSczpMainView"),
  SetupSczpResult: () => import("./SetupSczpResult"),
  SetupSczpShowCase: () => import("./SetupSczpShowCase"),
  SetupXcjlPicView: () => import("./SetupXcjlPicView"),
  SetupXcjlServiceView: () => import("./SetupXcjlServiceView"),
  SetupXcjlServingMainView: () => import("./SetupXcjlServingMainView"),
};
