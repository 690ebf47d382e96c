import type * as registration from "../../mobile/client/user/registration";
import type { Samples } from "../openSample";

export const samples: Samples<typeof registration> = {
  SetupUserRegisterPasswordView: { checkedPhone: "13900000001" },
  SetupRegisterCarView: { carInFlow: true },
  SetupRegisterJszView: { jszInFlow: true },
};
