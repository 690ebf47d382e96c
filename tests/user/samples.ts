import type * as mirror from "../../mobile/client/hljs/mirror";
import type * as account from "../../mobile/client/user/account";
import type * as payments from "../../mobile/client/user/payments";
import type * as reminders from "../../mobile/client/user/ReminderView";
import type * as registration from "../../mobile/client/user/registration";
import { VOlinePay } from "../../mobile/shared/model/VOlinePay";
import type { Samples } from "../openSample";

export const samples: Samples<
  typeof account & typeof mirror & typeof payments & typeof registration & typeof reminders
> = {
  SetupCarPlateDetailView: { remindedVehicle: { id: 1, hphm: "特A8K356" } },
  SetupClwzRemindView: { remindedVehicle: { id: 1, hphm: "特A8K356" } },
  SetupMybusinessDetailView: {
    openedPayment: VOlinePay.of({
      id: "24011420140500019",
      businessType: "车辆违法",
      tradeStatus: "00",
      tradeTime: new Date("2024-01-14T20:14:05+08:00"),
      params: JSON.stringify({
        Amount: 20000,
        Hphm: "特A8K356",
        Hpzl: "02",
        Wfxw: "1208",
        Wfxwmc: "机动车不按交通信号灯规定通行的",
        Wfdz: "书院路云台大道路口",
        Wfsj: "2024-01-07 08:17:00",
        Wfjfs: "3",
      }),
    }),
  },
  SetupNewPasswordView: { provedPhone: { phoneNo: "13800010086", code: "0000" } },
  SetupQOXRecordDetailView: { openedSerial: "900100000481266" },
  SetupUserPicView: { avatarPhoto: { address: "images/2.0/scene.svg", from: "library" } },
  SetupUserRegisterPasswordView: { checkedPhone: "13900000001" },
  SetupRegisterCarView: { carInFlow: true },
  SetupRegisterJszView: { jszInFlow: true },
};
