import type * as account from "../../mobile/client/user/account";
import type * as registration from "../../mobile/client/user/registration";
import type { Samples } from "../openSample";

export const samples: Samples<typeof account & typeof registration> = {
  SetupNewPasswordView: { provedPhone: { phoneNo: "13800010086", code: "0000" } },
  SetupUserPicView: { avatarPhoto: { address: "images/2.0/scene.svg", from: "library" } },
  SetupUserRegisterPasswordView: { checkedPhone: "13900000001" },
  SetupRegisterCarView: { carInFlow: true },
  SetupRegisterJszView: { jszInFlow: true },
};
