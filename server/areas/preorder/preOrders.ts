// Mirrors that were ordered in advance.
import type { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { dropWhenClosed, findAccount, keepForNumbers } from "../../accounts";
import { vehiclesOf } from "../../register";
import { keep, type World } from "../../World";
import { isFor, type Owned, ordersOf, phoneOf } from "../hljs/orders";
import type { Business } from "../pay/business";

export interface PreOrder {
  phone: string;
  hphm: string;
  name: string;
  time: Date;
  /** Whose mirror it will be, if he has an account, and who has paid. */
  userId?: number | null;
  payerId?: number | null;
}

/** Those whose deposit is paid. */
export const preOrdersOf = keep<PreOrder[]>("preOrders", () => []);

/** Those whose deposit the bank hasn't confirmed yet. */
const waitingPreOrdersOf = keep<PreOrder[]>("waitingPreOrders", () => []);

for (const listOf of [preOrdersOf, waitingPreOrdersOf]) {
  keepForNumbers(listOf);
  dropWhenClosed(listOf);
}

/** In fen. */
export const deposit = 50_000;

/** Everybody orders one mirror, and each car has one. */
export function checkPreOrder(world: World, phone: string | null, hphm: string | null) {
  const isSame = (order: Owned) => phoneOf(world, order) === phone || isFor(world, order, hphm);
  if (preOrdersOf(world).some(isSame)) throw new WebTransException("L-C01", "该手机号码或车牌号码已完成预购");
  if (waitingPreOrdersOf(world).some(isSame))
    throw new WebTransException(null, "该手机号码或车牌号码有一笔订金正在确认中，请勿重复缴纳");
  if (!vehiclesOf(world).has(hphm ?? ""))
    throw new WebTransException("L-C04", "没有查到该车牌号码的登记信息，请核对后重新输入");
  if (ordersOf(world).some(({ detail }) => isSame(detail)))
    throw new WebTransException("L-C05", "该手机号码或车牌号码已有一台Miravin后视镜");
}

function read(world: World, { params }: MobilePayRequest): PreOrder {
  const textOf = (param: string) => String(params?.get(param) ?? "");
  const phone = textOf("PhoneNo");
  const userId = findAccount(world, phone)?.user.userId ?? null;
  return { phone, hphm: textOf("Hphm"), name: textOf("Xm"), time: new Date(), userId };
}

export const preOrderDeposits: Business = {
  check(world, request) {
    const { phone, hphm } = read(world, request);
    checkPreOrder(world, phone, hphm);
    if (request.amount !== deposit) throw new WebTransException(null, "订金有变化，请重新申请预购");
  },

  hold: (world, request) => void waitingPreOrdersOf(world).push(read(world, request)),

  release(world, request) {
    const { phone } = read(world, request);
    const waiting = waitingPreOrdersOf(world);
    const at = waiting.findIndex((order) => order.phone === phone);
    if (at >= 0) waiting.splice(at, 1);
  },

  /** Whoever has paid under his own number keeps the mirror when that changes. */
  settle(world, { request, userId: payerId, phoneNo }) {
    const order = read(world, request);
    if (order.phone === phoneNo) order.userId = payerId;
    preOrdersOf(world).push({ ...order, payerId });
  },
};
