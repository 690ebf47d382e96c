import { nothing } from "lit-html";
import type { OrderDetail } from "../../shared/model/hljs/OrderDetail";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { HljsPlace, UserPlace } from "../core/places";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { isInstalled } from "./order";
import { orderCard } from "./orderCard";
import { askForOrders } from "./orders";

/** What the user shows at the workshop that hands his mirror over and installs it. */
export class SetupHljsCardMessage extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly list = new PagedList<OrderDetail>(this, {
    load: (_, { onSuccess, onFailure }) =>
      askForOrders(new MyAsyncCallback((orders) => onSuccess(orders?.filter(isWaiting) ?? []), onFailure)),
    hasMore: () => false,
    idOf: ({ id }) => id,
    draw: (orders) => orders.map(orderCard),
    emptyText: "您没有尚未提货的订单",
    endText: "",
  });

  /** Without a network it leads back at once. */
  private readonly canLoad = MyPhoneHandlerManager.isOnline;

  protected override getTitle() {
    return "提货安装凭证";
  }

  override init() {
    this.backButton.text = "互联驾驶";
    if (this.canLoad) this.list.start();
    else this.goToAfterLoading(new HljsPlace("SetupHljsServiceView"));
  }

  protected override content() {
    return this.canLoad ? this.list.element : nothing;
  }
}

/** The workshop knows an order by the phone number with which it was bought. */
const isWaiting = (order: OrderDetail) =>
  order.phone === MySession.user?.phoneNo && order.installFree === false && !isInstalled(order);
