import "pictures/user_myBusiness.css";
import "./payments.css";
import { html, nothing } from "lit-html";
import { BusinessPicType } from "../../shared/_enum/BusinessPicType";
import type { VOlinePay } from "../../shared/model/VOlinePay";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { deletableRow } from "../core/ui/deletableRow";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { tabs } from "../core/ui/tabs";
import { amountOf, type State, stateOf, stateText, timeOf } from "./paymentDetails";
import { leftPayments, openedPayment } from "./payments";

const filters: Record<string, State[]> = {
  全部: ["done", "wait", "fail"],
  交易完成: ["done"],
  交易确认中: ["wait"],
  交易失败: ["fail"],
};
const noMore = "暂无更多交易记录!";

/** All payments of the user, whatever they were for. */
export class SetupMybusinessView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupMybusinessDetailView"] as const;
  private readonly left = leftPayments.take();
  private filter = this.left?.filter ?? "全部";
  private readonly list = new PagedList<VOlinePay>(this, {
    pageSize: 10,
    load: (offset, answer) => MyRPC.getUserRemoteService().getUserBusiness(offset, 10, answer),
    idOf: ({ id }) => id,
    draw: (payments) => this.rows(payments),
    emptyText: noMore,
    endText: noMore,
    // The bank confirms them within a day
    isOfToday: true,
    left: this.left?.list,
  });

  protected override getTitle() {
    return "交易记录";
  }

  override init() {
    this.backButton.text = "我";
    this.leadBackTo(new UserPlace("SetupRealNameUserView"));
    this.list.start();
  }

  protected override content() {
    const choose = (name: string) => {
      this.filter = name;
      this.update();
      this.list.update();
    };
    return html`${tabs(Object.keys(filters), this.filter, choose)}${this.list.element}`;
  }

  private rows(payments: readonly VOlinePay[]) {
    const shown = payments.filter((payment) => {
      const state = stateOf(payment);
      return state && filters[this.filter]?.includes(state);
    });
    if (!shown.length) return noDataPanel("暂未有相关信息");
    return html`
      <div class="ui-group">
        ${shown.map((payment) => deletableRow(payment.id, this.row(payment), () => this.remove(payment)))}
      </div>`;
  }

  private row(payment: VOlinePay) {
    const amount = amountOf(payment);
    const state = stateOf(payment);
    return html`
      <button type="button" class="ui-row" @click=${() => this.open(payment)}>
        <i class="trade_icon ${BusinessPicType.getStyleByName(payment.businessType)}"></i>
        <span class="boxflex1">${payment.businessType}<span class="ui-sub">${timeOf(payment)}</span></span>
        <span class="ui-row_value">
          ${amount ? html`<b>￥${amount}</b>` : nothing}
          <span class=${state === "fail" ? "ui-fail" : ""}>${stateText(state)}</span>
        </span>
      </button>`;
  }

  private open(payment: VOlinePay) {
    leftPayments.put({ list: this.list.leave(), filter: this.filter });
    openedPayment.put(payment);
    this.goTo(new UserPlace("SetupMybusinessDetailView"));
  }

  private remove({ id }: VOlinePay) {
    UsageStats.trackEvent("我的交易", "点击", "删除交易记录");
    const forget = () => {
      this.list.rows = this.list.rows.filter((payment) => payment.id !== id);
      this.list.update();
      if (!this.list.rows.length) this.list.load();
      leftPayments.take(); // who has opened another one meanwhile comes back to a new list
    };
    MessageDialog.progress("正在删除记录");
    MyRPC.getUserRemoteService().delUserBusinessRecord(String(MySession.getUserId()), id, new MyAsyncCallback(forget));
  }
}
