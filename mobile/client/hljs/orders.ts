// The orders of the user's mirrors, as the server has them at each visit.
import { HljsType } from "../../shared/_enum/HljsType";
import type { OrderDetail } from "../../shared/model/hljs/OrderDetail";
import { WebTransException } from "../../shared/wire/WebTransException";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { isNotBlank } from "../core/util/FieldCheck";
import { isOwn } from "./order";

export interface ListedOrder {
  order: OrderDetail;
  /** The `HljsStatus` of the order's activation code. */
  codeState: string | undefined;
}

export function askForOrders(answer: AsyncCallback<OrderDetail[] | null>) {
  MyRPC.getHljsRemoteService().listHljsOrder(MySession.getUserId(), MySession.user?.phoneNo ?? null, answer);
}

/** The user's own orders first, each with the state of its activation code. */
export function loadOrders(answer: AsyncCallback<readonly ListedOrder[]>) {
  const show = (orders: readonly OrderDetail[], states?: ReadonlyMap<string | null, string | null> | null) =>
    answer.onSuccess(orders.map((order) => ({ order, codeState: states?.get(order.activeCode) ?? undefined })));

  function take(orders: OrderDetail[] | null) {
    const own = orders?.filter(isOwn) ?? [];
    const all = [...own, ...(orders?.filter((order) => !isOwn(order)) ?? [])];
    const codes = new Map<string, number>();
    const userId = Number(MySession.getUserId());
    for (const { activeCode } of own) if (isNotBlank(activeCode)) codes.set(activeCode, userId);
    if (!codes.size) return show(all);
    const fail = (failure: unknown, message = "查询订单列表失败,请重试!") =>
      answer.onFailure(new WebTransException(failure instanceof WebTransException ? failure.code : null, message));
    MyRPC.getHljsRemoteService().HljsCheckUnbunding(
      codes,
      HljsType.查询,
      new MyAsyncCallback((states) => {
        if (states?.isSuccess) show(all, states.resultMap);
        else fail(undefined, "查询失败,请重试!");
      }, fail),
    );
  }

  askForOrders(new MyAsyncCallback(take, answer.onFailure));
}
