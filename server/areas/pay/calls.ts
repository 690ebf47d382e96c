import { MobilePayRemoteService } from "../../../mobile/shared/MobilePayRemoteService";
import { MobilePayResponse } from "../../../mobile/shared/model/pay/MobilePayResponse";
import { MobilePayResultResponse } from "../../../mobile/shared/model/pay/MobilePayResultResponse";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import type { Caller } from "../../Caller";
import { once } from "../../once";
import { findByBoth } from "../../register";
import { isDone, open, orders, receive } from "./orders";

/** Nobody sees or settles the order of another user. */
function findOrder({ world, user }: Caller, no: string | null) {
  const order = orders.find(world, no);
  if (order?.userId !== user.userId) throw new WebTransException(null, "没有查到该笔交易");
  return order;
}

export default handlers(MobilePayRemoteService, {
  doPay(caller, request) {
    const { world, user } = caller;
    // What a fine's order says of a licence is a guess like any other
    const [jszh, dabh] = ["Jszh", "Dabh"].map((name) => String(request.params?.get(name) ?? ""));
    if (jszh && dabh) findByBoth(caller, { jszh, dabh });
    const order = () => {
      const { no } = open(world, user.userId, request);
      return MobilePayResponse.of({ respFirst: no, respSecond: request.businessCode, payToken: no });
    };
    if (request.amount !== 0) return order();
    // Who hasn't heard that it is settled comes with the same order
    return once(world, ["free", user.userId, ...(request.params ?? [])], (accept) => accept(order()));
  },

  getPayResult(caller, { respFirst }) {
    const { no, request, status, reason, refNo, time } = findOrder(caller, respFirst);
    return MobilePayResultResponse.of({
      amount: request.amount,
      payOrderNo: no,
      orderStatus: status,
      resultText: reason,
      refNo,
      tradeTime: time,
    });
  },

  withoutPayAnddoBusiness(caller, _, { respFirst }) {
    const order = findOrder(caller, respFirst);
    if (order.request.amount !== 0) throw new WebTransException(null, "该笔交易需要付款，请重新办理");
    receive(caller.world, order, "Done");
    if (!isDone(order)) throw new WebTransException(null, "该笔违法已办理，请勿重复缴纳");
  },
});
