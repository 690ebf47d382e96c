// The order of a mirror on its way: what it is called, and where it leads next.
import { HljsStatus } from "../../shared/_enum/HljsStatus";
import type { OrderDetail } from "../../shared/model/hljs/OrderDetail";
import { slot } from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import { HljsPlace, UserPlace } from "../core/places";
import { stepStrip } from "../core/ui/stepStrip";

interface OpenedOrder {
  order: OrderDetail;
  /** The mirror is active; otherwise its code is still to be typed into it. */
  isActive: boolean;
}

/** What the screens of an order are about. */
export const openedOrder = slot<OpenedOrder>("openedOrder");

/** Where the user comes who opens a screen of an order without one. */
export function insteadOfOrder() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return openedOrder.get() ? undefined : new HljsPlace("OrderListView");
}

/** An order's three steps, of which so many are done. */
export const orderSteps = (done: number) => stepStrip(["购买", "提货安装", "激活"], done + 1);

/** Some that he sees are others': for one of his cars, or paid by him under their number. */
export const isOwn = ({ userId, phone }: OrderDetail) =>
  MySession.user !== undefined && (userId === MySession.user.userId || phone === MySession.user.phoneNo);

export const isInstalled = ({ installState }: OrderDetail) => installState !== null && installState !== "00";

/** `codeState` is the `HljsStatus` of the order's activation code, as far as it has one. */
export function labelOf({ activeState, installState }: OrderDetail, codeState?: string) {
  if (codeState !== undefined && codeState !== HljsStatus.绑定) return "已获得激活码";
  if (activeState === "01") return "已获得激活码";
  if (activeState === "02") return "已激活";
  return installState === "01" ? "已安装" : "已购买";
}

/** The screen of the order's next step; none for a state that this app doesn't know. */
export function nextStep(order: OrderDetail, codeState?: string) {
  const { activeState, installFree } = order;
  if (!isOwn(order)) return "SetupHljsBugMessageView";
  // A released code activates a mirror again, whatever the order says of itself
  if (codeState === HljsStatus.解绑) return "SetupActiveCodeView";
  if (!isInstalled(order)) return installFree ? "SetupHljsActiveView" : "OrderDetailAZView";
  if (activeState === null || activeState === "00") return "SetupHljsActiveView";
  return activeState === "01" || activeState === "02" ? "SetupActiveCodeView" : undefined;
}
