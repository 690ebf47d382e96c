import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupJszExistView: () => import("./SetupJszExistView"),
  SetupLoginView: () => import("./SetupLoginView"),
  SetupRegisterCarView: () => import("./SetupRegisterCarView"),
  SetupRegisterJszView: () => import("./SetupRegisterJszView"),
  SetupRegisterSuccessView: () => import("./SetupRegisterSuccessView"),
  SetupSelectRegisterCarView: () => import("./SetupSelectRegisterCarView"),
  SetupServeProtocolView: () => import("./SetupServeProtocolView"),
  SetupUserRegisterPasswordView: () => import("./SetupUserRegisterPasswordView"),
  SetupUserRegisterView: () => import("./SetupUserRegisterView"),
  SetupUserSettingView: () => import("./SetupUserSettingView"),
};
