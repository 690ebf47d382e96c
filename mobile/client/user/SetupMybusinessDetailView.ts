import "./payments.css";
import { html, nothing } from "lit-html";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { facts } from "../core/ui/facts";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { detailsOf, stateOf, stateText, timeOf } from "./paymentDetails";
import { leftPayments, openedPayment } from "./payments";

/** One payment: what has become of it, what it was for, and how much. */
export class SetupMybusinessDetailView extends PhoneView {
  private readonly payment = openedPayment.get();
  override readonly instead = this.payment ? undefined : new UserPlace("SetupMybusinessView");

  protected override getTitle() {
    return "交易记录详情";
  }

  override init() {
    this.backButton.text = "交易记录";
  }

  protected override content() {
    const { payment } = this;
    if (!payment) return;
    const { rows, sum } = detailsOf(payment);
    return html`
      <div class="ui-scroll ui-pad ui-stack">
        <section class="ui-card">
          <div class="trade_result"><p class="ui-sub">订单号：${payment.id}</p>${this.result()}</div>
          ${facts(rows)}
          ${facts([
            ["交易金额", html`<b class="ui-amount">￥ ${sum}</b>`],
            ["交易时间", timeOf(payment)],
          ])}
        </section>
        <button type="button" class="ui-button ui-button_plain trade_delete"
          @click=${() => MessageDialog.confirm("确认要删除该条记录?", () => this.remove())}>删除</button>
      </div>`;
  }

  private result() {
    const state = this.payment && stateOf(this.payment);
    if (!state) return nothing;
    const icon = picture(state === "done" ? "images/pay/succeed.png" : "images/pay/other.png");
    const text = stateText(state) + (state === "wait" ? "，将在24小时内完成交易！" : "");
    return html`<p><img src=${icon} width="24" height="24" alt="" />${text}</p>`;
  }

  private remove() {
    UsageStats.trackEvent("我", "点击", "我-交易记录-删除");
    const leave = () => {
      leftPayments.take();
      openedPayment.take();
      this.goTo(new UserPlace("SetupMybusinessView"));
    };
    MessageDialog.progress("正在删除记录");
    MyRPC.getUserRemoteService().delUserBusinessRecord(
      String(MySession.getUserId()),
      this.payment?.id ?? null,
      new MyAsyncCallback(leave),
    );
  }
}
