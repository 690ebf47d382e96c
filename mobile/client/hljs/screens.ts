import type { Screens } from "../core/screens";

export const screens: Screens = {
  OrderDetailAZView: () => import("./OrderDetailAZView"),
  OrderListView: () => import("./OrderListView"),
  SetupActiveCodeView: () => import("./SetupActiveCodeView"),
  SetupHljsActiveView: () => import("./SetupHljsActiveView"),
  SetupHljsBugMessageView: () => import("./SetupHljsBugMessageView"),
  SetupHljsCardMessage: () => import("./SetupHljsCardMessage"),
  SetupHljsCommentView: () => import("./SetupHljsCommentView"),
  SetupHljsServiceView: () => import("./SetupHljsServiceView"),
  SetupMountPointView: () => import("./SetupMountPointView"),
};
