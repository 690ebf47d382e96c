import type * as payment from "../../mobile/client/pay/payment";
import type * as preOrder from "../../mobile/client/preorder/preOrder";
import { PreordersQueryResponse } from "../../mobile/shared/model/preorders/PreordersQueryResponse";
import type { Samples } from "../openSample";
import { ordered } from "../pay/samples";

const order = PreordersQueryResponse.of({
  preordermoney: 50000,
  scheduleDueTime: "2024-06-12 09:00:00",
  city: "Varnholt市",
  province: "Treskan省",
  name: "苏青",
  phone: "13800010002",
  hphm: "特A2F683",
});

export const samples: Samples<typeof preOrder & typeof payment> = {
  SetupPreOrderPayView: { preOrder: order },
  SetupPreOrderPaySuccessdView: { ordered },
  SetupPreOrderConfirmView: { preOrder: order },
};
