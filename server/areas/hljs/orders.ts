// The orders of mirrors, and the mirrors that were delivered for them.
import { randomInt } from "node:crypto";
import type { MiravUserScore } from "../../../mobile/shared/model/hljs/MiravUserScore";
import { OrderDetail } from "../../../mobile/shared/model/hljs/OrderDetail";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { findUser } from "../../accounts";
import type { Caller } from "../../Caller";
import { keep, nextId, type World } from "../../World";

export interface MirrorOrder {
  /** As its owner sees it. */
  detail: OrderDetail;
  /** Of the mirror. */
  serial: string;
  /** The activation code is in use by the mirror. */
  isBound: boolean;
  score: MiravUserScore | null;
  /** Who has paid for it in advance, perhaps for somebody else. */
  payerId?: number | null;
}

export const ordersOf = keep<MirrorOrder[]>("mirrorOrders", () => []);

export const newSerial = () => `900100000${randomInt(100_000, 1_000_000)}`;
export const newCode = () => String(randomInt(10_000_000, 100_000_000));

export function addOrder(
  world: World,
  detail: Partial<OrderDetail>,
  { serial = newSerial(), isBound = false, score = null, payerId = null }: Partial<MirrorOrder> = {},
) {
  const id = String(nextId(world));
  const order = {
    detail: OrderDetail.of({ id, installFree: false, installState: "00", activeState: "00", ...detail }),
    serial,
    isBound,
    score,
    payerId,
  };
  ordersOf(world).push(order);
  return order;
}

interface Owned {
  userId?: number | null;
  phone: string | null;
}

/** The number that a mirror goes by: its owner's, which can have changed, or the one that was given for it. */
export const phoneOf = (world: World, { userId, phone }: Owned) => findUser(world, userId)?.user.phoneNo ?? phone;

/** What belongs to an account. Where there is none any more, it belongs to whoever has the phone number. */
export const isOwn = (world: World, { phoneNo }: UUser, thing: Owned) => phoneOf(world, thing) === phoneNo;

export const ownOrders = ({ world, user }: Pick<Caller, "world" | "user">) =>
  ordersOf(world).filter(({ detail }) => isOwn(world, user, detail));

/** Fails when the caller has no such order. */
export function findOwn(caller: Caller, id: string | null) {
  const order = ownOrders(caller).find(({ detail }) => detail.id === id);
  if (!order) throw new WebTransException(null, "没有找到该订单，请重新登录后再试！");
  return order;
}

/** Whether the mirror may be activated: it is installed, or needs nobody for that. */
export const isReady = ({ detail }: MirrorOrder) => detail.installFree === true || detail.installState === "01";

/** Answers whether the mirror takes the code. From then on it is in use. */
export function activate({ world, user }: Pick<Caller, "world" | "user">, serial: string, code: string) {
  const order = ownOrders({ world, user }).find((order) => order.serial === serial);
  if (!order?.detail.activeCode || order.detail.activeCode !== code.trim()) return false;
  order.isBound = true;
  // Who needs nobody for the installation has done it himself by now
  Object.assign(order.detail, { activeState: "02", installState: "01" });
  return true;
}
