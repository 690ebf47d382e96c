import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import { PaymentMsgType } from "../../shared/model/PaymentMsgType";
import { PayType } from "../../shared/model/PayType";
import { MobilePayRequest } from "../../shared/model/pay/MobilePayRequest";
import type { PreordersQueryResponse } from "../../shared/model/preorders/PreordersQueryResponse";
import { formatFenBriefly } from "../../shared/money";
import * as MobileConstants from "../core/MobileConstants";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { PreOrderPlace } from "../core/places";
import { facts } from "../core/ui/facts";
import { PhoneView } from "../core/ui/PhoneView";
import { stepStrip } from "../core/ui/stepStrip";
import { tollCardPicker } from "../etc/tollCard";
import { cardRow, PayingCard } from "../pay/PayingCard";
import { pay } from "../pay/payment";
import { deliveryDay, preOrder, steps } from "./preOrder";

/** Pays the deposit for a mirror. */
export class SetupPreOrderPayView extends PhoneView {
  private readonly order = preOrder.get();
  override readonly instead = this.order?.preordermoney ? undefined : PlaceHistory.homeOrPreLogin();
  protected override readonly next = ["SetupPreOrderPaySuccessdView"] as const;
  /** A guest has none yet. */
  private card: PayingCard | undefined;

  protected override getTitle() {
    return "预购";
  }

  override init() {
    this.backButton.text = "预约信息";
    this.leadBackTo(new PreOrderPlace("SetupPreOrderQueryView"));
    if (MySession.user) this.card = new PayingCard(this, tollCardPicker);
  }

  protected override content() {
    const { order, card } = this;
    if (!order) return nothing;
    const day = deliveryDay(order, "日");
    return html`
      <div class="ui-scroll ui-pad vertical" tabindex="0">
        <div>
        <p class="register_tip">您需要先申请预购${day ? `，本次预购到货时间是${day}` : ""}</p>
        <section class="ui-card">
          ${facts([
            ["订金", html`<b class="ui-amount">￥${formatFenBriefly(order.preordermoney ?? 0)}</b>`],
            ["支付方式", "手机银联支付"],
          ])}
        </section>
        <div class="ui-group margin_top_10px">${card ? card.row : cardRow(null, () => this.checkLogin())}</div>
        <button type="button" class="ui-button margin_top_10px ${card?.isMissing ? "ui-button_off" : ""}"
          @click=${() => this.pay(order)}>支付</button>
        </div>
        ${stepStrip(steps, 1)}
      </div>`;
  }

  private pay(order: PreordersQueryResponse) {
    if (!this.checkLogin() || !this.checkOnline()) return;
    this.card?.use((cardNo) => {
      const { name, phone, hphm, city, province, preordermoney } = order;
      const request = MobilePayRequest.of({
        amount: preordermoney,
        businessCode: MobileConstants.preOrderPayCode,
        businessName: "预购Miravin后视镜",
        paymentMsgType: PaymentMsgType.手机业务,
        typeno: "00",
        paytype: PayType.手机_Miravin银联.code,
        params: new Map<string, string | number>([
          ["PhoneNo", phone ?? ""],
          ["City", city ?? ""],
          ["Hphm", hphm ?? ""],
          ["Amount", preordermoney ?? 0],
          ["Xm", name ?? ""],
          ["Province", province ?? ""],
          ["Cardno", cardNo],
        ]),
      });
      const rows: [string, string][] = [
        ["姓名", name ?? ""],
        ["手机号码", phone ?? ""],
        ["车牌号码", hphm ?? ""],
      ];
      pay({ rows, request }, new PreOrderPlace("SetupPreOrderPaySuccessdView"));
    });
  }
}
