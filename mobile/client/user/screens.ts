import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupLoginView: () => import("./SetupLoginView"),
  SetupUserRegisterView: () => import("./SetupUserRegisterView"),
  SetupServeProtocolView: () => import("./SetupServeProtocolView"),
  SetupUserRegisterPasswordView: () => import("./SetupUserRegisterPasswordView"),
  SetupRegisterCarView: () => import("./SetupRegisterCarView"),
  SetupSelectRegisterCarView: () => import("./SetupSelectRegisterCarView"),
  SetupRegisterJszView: () => import("./SetupRegisterJszView"),
  SetupJszExistView: () => import("./SetupJszExistView"),
  SetupRegisterSuccessView: () => import("./SetupRegisterSuccessView"),
  SetupUserSettingView: () => import("./SetupUserSettingView"),
};
