import type * as payment from "../../mobile/client/pay/payment";
import { MobilePayRequest } from "../../mobile/shared/model/pay/MobilePayRequest";
import { MobilePayResponse } from "../../mobile/shared/model/pay/MobilePayResponse";
import type { Samples } from "../openSample";

const toConfirm = {
  rows: [
    ["业务机构", "900100"],
    ["业务编号", "01"],
    ["测试金额", "12345分"],
  ] as [string, string][],
  request: MobilePayRequest.of({
    amount: 12345,
    businessCode: "TEST-002",
    businessName: "测试业务",
    paytype: "MGNET",
    params: new Map([["Cardno", "6200000000000005"]]),
  }),
};
export const ordered = { confirm: toConfirm, response: MobilePayResponse.of({ respFirst: "1", payToken: "1" }) };

export const samples: Samples<typeof payment> = {
  SetupPayConfirmView: { toConfirm },
  SetupTraffPayConfirmView: { toConfirm },
  SetupPaySucceedView: { ordered },
  SetupTraffPaySucceedView: { ordered },
};
