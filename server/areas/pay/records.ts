// The payments that a resident finds in his account.
import { OrderStatus } from "../../../mobile/shared/model/OrderStatus";
import { VOlinePay } from "../../../mobile/shared/model/VOlinePay";
import { UserRemoteService } from "../../../mobile/shared/UserRemoteService";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { handlers } from "../../area";
import { hasFailed, isDone, type Order, orders } from "./orders";

const { STATUS_INITIAL, STATUS_FAILED } = OrderStatus;

function toTradeStatus(order: Order) {
  if (isDone(order)) return "00";
  if (hasFailed(order)) return order.status === STATUS_FAILED.code ? "10" : "13";
  return order.status === STATUS_INITIAL.code ? "90" : "92";
}

const toRecord = (order: Order) =>
  VOlinePay.of({
    id: order.no,
    tradeStatus: toTradeStatus(order),
    businessType: order.request.businessName,
    tradeTime: order.time,
    params: JSON.stringify({ ...Object.fromEntries(order.request.params ?? []), Amount: order.request.amount }),
  });

export default handlers(UserRemoteService, {
  /** The newest first. What was ordered and never paid is no payment. */
  getUserBusiness({ world, user }, offset, count) {
    const start = offset ?? 0;
    return orders
      .of(world, user.userId)
      .filter(({ refNo, isHidden }) => refNo && !isHidden)
      .sort((one, other) => +other.time - +one.time)
      .slice(start, start + (count ?? 10))
      .map(toRecord);
  },

  /** It only leaves the list: the fine stays paid. */
  delUserBusinessRecord(caller, userId, id) {
    const { userId: ownId } = caller.userNamed(userId);
    const order = orders.find(caller.world, id);
    if (order?.userId !== ownId) throw new WebTransException(null, "没有查到该笔交易");
    order.isHidden = true;
  },
});
