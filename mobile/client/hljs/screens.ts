import type { Screens } from "../core/screens";

export const screens: Screens = {
  OrderDetailAZView: () => import("./OrderDetailAZView"),
  OrderListView: () => import("./OrderListView"),
  SetupActiveCodeView: () => import("./SetupActiveCodeView"),
  SetupHljsActiveView: () => import("./SetupHljsActiveView"),
  SetupHljsBugMessageView: () => import("./SetupHljsBugMessageView"),
  SetupHljsCardMessage: () => import("./SetupHljsCardMessage"),
  SetupHljsCommentView: () => import("./SetupHljsCommentView"),
  SetupHljsInsuranceView: () => import("./SetupHljsInsuranceView"),
  SetupHljsPicView: () => import("./SetupHljsPicView"),
  SetupHljsRegisterInfoView: () => import("./SetupHljsRegisterInfoView"),
  SetupHljsSampleView: () => import("./SetupHljsSampleView"),
  SetupHljsServiceView: () => import("./SetupHljsServiceView"),
  SetupHljsTakePicView: () => import("./SetupHljsTakePicView"),
  SetupMountPointView: () => import("./SetupMountPointView"),
};
