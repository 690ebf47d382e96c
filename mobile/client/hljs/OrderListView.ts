import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./hljs.css";
import { html, nothing } from "lit-html";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { HljsPlace, UserPlace } from "../core/places";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { labelOf, nextStep, openedOrder } from "./order";
import { type ListedOrder, loadOrders } from "./orders";

/** The user's mirrors, from the purchase to the first drive. A tap opens what is due next. */
export class OrderListView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["OrderDetailAZView", "SetupActiveCodeView"] as const;
  private readonly list = new PagedList<ListedOrder>(this, {
    load: (_, answer) => loadOrders(answer),
    hasMore: () => false,
    idOf: ({ order }) => order.id,
    draw: (orders) => orders.map((listed) => this.card(listed)),
    empty: () => notBought,
    endText: "",
  });

  /** Without a network it leads back at once. */
  private readonly canLoad = MyPhoneHandlerManager.isOnline;

  protected override getTitle() {
    return "订单";
  }

  override init() {
    this.backButton.text = "互联驾驶";
    this.leadBackTo(new HljsPlace("SetupHljsServiceView"));
    if (this.canLoad) this.list.start();
    else this.goToAfterLoading(new HljsPlace("SetupHljsServiceView"));
  }

  protected override content() {
    return this.canLoad ? this.list.element : nothing;
  }

  private card(listed: ListedOrder) {
    const { order, codeState } = listed;
    const label = labelOf(order, codeState);
    return html`
      <button type="button" class="ui-card mirror_order" @click=${() => this.open(listed)}>
        <span class="ui-facts">
          <span><span>订单状态</span><span class="ui-chip ${label === "已激活" ? "ui-chip_ok" : ""}">${label}</span></span>
          <span><span>手机号码</span><span>${order.phone}</span></span>
          <span><span>车牌号码</span><span>${order.hphm}</span></span>
        </span>
        <i class="icon_arrow"></i>
      </button>`;
  }

  private open({ order, codeState }: ListedOrder) {
    const view = nextStep(order, codeState);
    if (!view) return;
    openedOrder.put({ order, isActive: labelOf(order, codeState) === "已激活" });
    this.goTo(new HljsPlace(view));
  }
}

const notBought = noDataPanel(html`您尚未购买Miravin后视镜<br />请先关注“Miravin”微信公众号完成购买。`);
