// What people have ordered, and what has become of it.
import { OrderStatus } from "../../../mobile/shared/model/OrderStatus";
import type { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { findUser } from "../../accounts";
import { toTimeText } from "../../cityTime";
import { keepOwned } from "../../owned";
import { keep, nextId, type World } from "../../World";
import { whenDue } from "../../whenDue";
import { businessOf } from "./business";

export interface Order {
  /** Also what the phone's payment control knows it by. */
  no: string;
  userId: number | null;
  /** The user's number at that time. */
  phoneNo?: string | null;
  request: MobilePayRequest;
  time: Date;
  /** An `OrderStatus`, or a state that the app doesn't know. */
  status: number;
  /** Why it came to nothing, in the bank's words. */
  reason: string | null;
  /** The bank's number. Without one nobody has paid. */
  refNo: string | null;
  /** The user has taken it off his list of payments. */
  isHidden?: true;
  /** While the bank hasn't confirmed it, the same may be ordered again. */
  blocksNothing?: true;
}

export const orders = keepOwned<Order>(
  "orders",
  () => [],
  ({ no }) => [no],
  ({ userId }) => userId,
);

/** A number for an order of this time. */
export const newOrderNo = (world: World, time: Date) =>
  `${toTimeText(time).slice(2).replace(/\D/g, "")}${String(nextId(world)).padStart(5, "0")}`;

/** Opens an order. It changes nothing before it is paid, so a user who has left may order again. */
export function open(world: World, userId: number | null, request: MobilePayRequest) {
  businessOf(request).check?.(world, request);
  const time = new Date();
  const no = newOrderNo(world, time);
  const phoneNo = findUser(world, userId)?.phoneNo ?? null;
  const { STATUS_INITIAL } = OrderStatus;
  const order: Order = { no, userId, phoneNo, request, time, status: STATUS_INITIAL.code, reason: null, refNo: null };
  orders.add(world, order);
  return order;
}

/** How a payment can end. */
export const outcomes = {
  Done: { status: OrderStatus.STATUS_SUCCEED.code },
  "Not confirmed yet": { status: OrderStatus.STATUS_INITIAL.code },
  "No money": { status: OrderStatus.STATUS_FAILED.code },
  "Business failed": { status: OrderStatus.REVERSAL_NEED.code },
  "Business failed, with a reason": {
    status: OrderStatus.REVERSAL_NEED.code,
    reason: "业务系统繁忙，暂时无法办理",
  },
  "Money returned": { status: OrderStatus.STATUS_REFUND.code },
  "A state unknown to the app": { status: 5 },
};
export type OutcomeName = keyof typeof outcomes;

const failures: number[] = [OrderStatus.STATUS_FAILED, OrderStatus.REVERSAL_NEED, OrderStatus.STATUS_REFUND].map(
  ({ code }) => code,
);

export const isDone = ({ status }: Order) => status === OrderStatus.STATUS_SUCCEED.code;
export const hasFailed = ({ status }: Order) => failures.includes(status);
/** The user has paid, and the bank hasn't confirmed it. */
export const isWaiting = (order: Order) => order.refNo !== null && !isDone(order) && !hasFailed(order);

/** Whether the bank still has to confirm a payment of the user's. */
export const hasOpenPayment = (world: World, { userId }: UUser) => orders.of(world, userId).some(isWaiting);

/** The user has paid. What somebody else has paid for meanwhile brings his money back. */
export function receive(world: World, order: Order, name: OutcomeName) {
  if (order.refNo) return;
  order.refNo = `${toTimeText().slice(11).replace(/\D/g, "")}${order.no.slice(-6)}`;
  try {
    businessOf(order.request).check?.(world, order.request);
    end(world, order, name);
  } catch (error) {
    if (!(error instanceof WebTransException)) throw error;
    order.status = OrderStatus.STATUS_REFUND.code;
  }
}

/** The numbers of those that wait for the bank, with the time of the order. */
const waitingOf = keep(
  "waitingPayments",
  (world) =>
    new Map(
      orders
        .all(world)
        .filter(isWaiting)
        .map(({ no, time }) => [no, time]),
    ),
);

/** So many hours the bank takes at most: payers have been promised that all is done within 24. */
const patience = 23;

// Also those of others: the payer may stay away, and whose fine it is waits, too
whenDue((world) => {
  for (const [no, time] of [...waitingOf(world)]) {
    const isLate = Date.now() - Number(time) > patience * 3_600_000;
    const order = isLate && orders.find(world, no);
    if (order) end(world, order, "Done");
  }
});

/** The bank says what has become of a payment, at once or later. */
export function end(world: World, order: Order, name: OutcomeName) {
  const { request, blocksNothing } = order;
  const business = businessOf(request);
  if (isWaiting(order) && !blocksNothing) business.release?.(world, request);
  Object.assign(order, { reason: null, ...outcomes[name] });
  if (isWaiting(order)) waitingOf(world).set(order.no, order.time);
  else waitingOf(world).delete(order.no);
  if (isDone(order)) business.settle?.(world, order);
  else if (isWaiting(order) && !blocksNothing) business.hold?.(world, request);
}
