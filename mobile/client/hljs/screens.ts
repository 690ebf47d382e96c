import type { Screens } from "../core/screens";

export const screens: Screens = {
  OrderListView: () => import("./OrderListView"),
  SetupHljsBugMessageView: () => import("./SetupHljsBugMessageView"),
  SetupHljsCardMessage: () => import("./SetupHljsCardMessage"),
  SetupHljsServiceView: () => import("./SetupHljsServiceView"),
};
