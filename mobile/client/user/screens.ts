import type { Screens } from "../core/screens";

export const screens: Screens = {
  SetupCancelAccountView: () => import("./SetupCancelAccountView"),
  SetupJszExistView: () => import("./SetupJszExistView"),
  SetupLoginView: () => import("./SetupLoginView"),
  SetupModifyPasswordView: () => import("./SetupModifyPasswordView"),
  SetupModifyPhoneNoSuccessView: () => import("./SetupModifyPhoneNoSuccessView"),
  SetupModifyPwSuccessView: () => import("./SetupModifyPwSuccessView"),
  SetupModifyUserNameView: () => import("./SetupModifyUserNameView"),
  SetupNewPasswordView: () => import("./SetupNewPasswordView"),
  SetupRealNameMessageView: () => import("./SetupRealNameMessageView"),
  SetupRegisterCarView: () => import("./SetupRegisterCarView"),
  SetupRegisterJszView: () => import("./SetupRegisterJszView"),
  SetupRegisterSuccessView: () => import("./SetupRegisterSuccessView"),
  SetupRetrievePasswordView: () => import("./SetupRetrievePasswordView"),
  SetupSelectRegisterCarView: () => import("./SetupSelectRegisterCarView"),
  SetupServeProtocolView: () => import("./SetupServeProtocolView"),
  SetupUserModifyPhoneNoView: () => import("./SetupUserModifyPhoneNoView"),
  SetupUserPicView: () => import("./SetupUserPicView"),
  SetupUserRegisterPasswordView: () => import("./SetupUserRegisterPasswordView"),
  SetupUserRegisterView: () => import("./SetupUserRegisterView"),
  SetupUserSettingView: () => import("./SetupUserSettingView"),
};
