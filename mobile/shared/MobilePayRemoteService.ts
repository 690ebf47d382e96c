import { MobilePayRequest } from "./model/pay/MobilePayRequest";
import { MobilePayResponse } from "./model/pay/MobilePayResponse";
import { MobilePayResultRequest } from "./model/pay/MobilePayResultRequest";
import { MobilePayResultResponse } from "./model/pay/MobilePayResultResponse";
import { method, one, service } from "./wire";

/** Online payments. */
export const MobilePayRemoteService = service(
  "MobilePayRemoteService",
  "mobilepay",
  "01A0BAD4BF5EF52DE5B279807881E82C",
  {
    doPay: method([one(MobilePayRequest)], one(MobilePayResponse)),
    getPayResult: method([one(MobilePayResultRequest)], one(MobilePayResultResponse)),
    /** For an amount of 0: the request and what `doPay` answered to it. */
    withoutPayAnddoBusiness: method([one(MobilePayRequest), one(MobilePayResponse)]),
  },
);
