// The orders of mirrors, and the mirrors that were delivered for them.
import { randomInt } from "node:crypto";
import type { MiravUserScore } from "../../../mobile/shared/model/hljs/MiravUserScore";
import { OrderDetail } from "../../../mobile/shared/model/hljs/OrderDetail";
import type { UUser } from "../../../mobile/shared/model/UUser";
import { WebTransException } from "../../../mobile/shared/wire/WebTransException";
import { findUser, keepForNumbers, usersWith, whenClosed } from "../../accounts";
import type { Caller } from "../../Caller";
import { isCarOf } from "../../register";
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

keepForNumbers((world) => ordersOf(world).map(({ detail }) => detail));

/** The mirror itself can still be sold, so its serial number stays known. */
whenClosed((world, user) => {
  for (const order of ownOrders({ world, user })) {
    const detail = OrderDetail.of({ id: order.detail.id });
    Object.assign(order, { detail, isBound: false, score: null, payerId: null });
  }
});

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

/** What somebody has, or is to have, for one of his cars. */
export interface Owned {
  userId?: number | null;
  phone: string | null;
  hphm: string | null;
}

/** The number that a mirror goes by: its owner's, which can have changed, or the one that was given for it. */
export const phoneOf = (world: World, { userId, phone }: Owned) => findUser(world, userId)?.phoneNo ?? phone;

/** Whether a mirror is for this car. When its owner sells the car, the next one can have a mirror of his own for it. */
export function isFor(world: World, { userId, hphm }: Owned, plate: string | null) {
  if (hphm !== plate) return false;
  const holders = usersWith(world, `car ${plate}`).filter((user) => isCarOf(user, plate));
  return !userId || !holders.length || holders.some((holder) => holder.userId === userId);
}

export const isOwn = ({ userId }: UUser, thing: Pick<Owned, "userId">) => thing.userId === userId;

export const ownOrders = ({ world, user }: Pick<Caller, "world" | "user">) =>
  ordersOf(world).filter(({ detail }) => isOwn(user, detail));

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
