import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./punishBook.css";
import { html, nothing } from "lit-html";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { formatFenAsYuan } from "../../shared/money";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { actionBar } from "../core/ui/actionBar";
import { facts } from "../core/ui/facts";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { CardNumberBox } from "../pay/CardNumberBox";
import { loadCardno, saveCardno } from "../pay/lastCard";
import { PayingCard } from "../pay/PayingCard";
import { amountOf, orderFine } from "./fineOrder";
import { licenceHead } from "./licenceHead";
import { namedLicence, openedViolation } from "./listed";
import { orDash } from "./orDash";
import { decided } from "./punishBook";
import { traffCardPicker } from "./traffCard";

/** The last step before a violation of the older lists is paid: who takes it on his licence, and with which card. */
export class SetupQueryDriverlicenseView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupPunishBookView", "SetupTraffSelectCardView"] as const;
  private readonly opened = openedViolation.get();
  private readonly named = namedLicence.get();
  private readonly amount = this.opened ? amountOf(this.opened.violation) : 0;
  private card: PayingCard | undefined;
  /** For who has no card of his own in the account. */
  private readonly typedCard = new CardNumberBox();

  protected override getTitle() {
    return this.opened?.isDecided ? "输入银行卡信息" : "驾驶证状态查询";
  }

  override init() {
    if (!this.opened) return;
    this.typedCard.setText(loadCardno());
    this.card = new PayingCard(this, {
      ...traffCardPicker,
      isUsable: ({ holderJszh }) => Boolean(holderJszh) && holderJszh === MySession.user?.jszh,
      remembers: true,
    });
  }

  override onLoad() {
    super.onLoad();
    if (!this.opened) this.goBack();
  }

  protected override content() {
    if (!this.opened) return nothing;
    const { isDecided } = this.opened;
    const yuan = Number.isNaN(this.amount) ? "--" : formatFenAsYuan(this.amount);
    const sum = html`办理该笔违法需缴纳 <b class="ui-amount">${yuan}元</b>`;
    return html`
      <form class="ui-scroll ui-pad ui-stack" @submit=${() => this.goOn()}>
        ${isDecided ? nothing : this.licence()}
        ${this.amount === 0 ? nothing : this.payment()}
      </form>
      ${actionBar("下一步", () => this.goOn(), sum)}`;
  }

  private licence() {
    const { wflx, wfjfs } = this.opened?.violation ?? {};
    const { sfzmhm = null, xm, ljjf = 0, cclzrq } = this.named?.answer ?? {};
    const [, month, day] = /^\d+-0?(\d+)-0?(\d+)/.exec(cclzrq ?? "") ?? [];
    const takes =
      wflx === WflxEnum.已处罚的违法事实.code ? "该笔违法已记分" : `办理该笔违法需扣除驾驶证${orDash(wfjfs)}分`;
    return html`
      ${licenceHead(sfzmhm, xm)}
      ${facts(
        [
          ["累计已扣分：", `${ljjf}分\u00a0\u00a0(不含当前该笔)`],
          ["周期清分日：", month ? `${month}月${day}日` : "--"],
          [takes],
        ],
        "ui-card",
      )}`;
  }

  private payment() {
    return html`
      <div>
        <h2 class="ui-grouptitle">支付银行卡</h2>
        ${this.card?.isMissing ? this.typedCard.element : html`<div class="ui-group">${this.card?.row}</div>`}
      </div>
      <div class="ui-group">
        <div class="ui-row">请选择支付方式<span class="ui-row_value"><b>银联手机支付</b></span></div>
      </div>
      ${
        this.opened?.isDecided
          ? nothing
          : html`<div class="traff_tips">提示：<p>缴纳罚款需是驾驶证本人的银行卡</p><p>无需开通网银也能支付</p></div>`
      }`;
  }

  private goOn() {
    if (!this.opened) return;
    if (this.opened.isDecided) UsageStats.trackEvent("驾驶证业务", "onclick", "jszNext");
    else UsageStats.trackEvent("交通违法", "onclick", "jtwfNext");
    if (!this.checkOnline()) return;
    if (this.amount === 0) return this.settle("");
    if (!this.card?.isMissing) return this.card?.use((cardNo) => this.payWith(cardNo));
    if (this.typedCard.check()) this.payWith(this.typedCard.getText());
  }

  private payWith(cardNo: string) {
    const { request, provedCards } = this.named ?? {};
    const isDecided = this.opened?.isDecided;
    const mayPay = isDecided || MySession.isRealNameUser() || !provedCards || provedCards.includes(cardNo);
    if (!mayPay) {
      UsageStats.trackEvent("驾驶证业务", "onclick", "GuideView");
      return this.goTo(new TraffPlace("SetupServiceGuideView"));
    }
    saveCardno(cardNo);
    if (isDecided) return this.settle(cardNo);
    MessageDialog.progress("银行卡状态验证中...", { held: true });
    const take = (isValid: boolean) => (isValid ? this.settle(cardNo) : MessageDialog.alert("请确认驾驶证是否有效"));
    MyRPC.getTraffRemoteService().doBankCheck(
      request?.jszh ?? null,
      request?.dabh ?? null,
      cardNo,
      new MyAsyncCallback(take),
    );
  }

  /** What is decided is paid at once; the rest becomes a decision first. */
  private settle(cardNo: string) {
    if (!this.opened) return;
    const { violation, isDecided, list } = this.opened;
    if (isDecided) {
      const label = "驾驶证业务-驾驶证信息-违法列表-违法详情-驾驶证状态-支付确认-下一步";
      UsageStats.trackEvent("驾驶证业务", "onclick", label);
      return orderFine({ violation, businessName: "驾驶证", cardNo, cllx: "", jszh: violation.zjhm, list });
    }
    const licence = this.named?.request;
    decided.put({ violation, cardNo, cllx: "", isOtherCar: false, list, ...(licence && { licence }) });
    this.goTo(new TraffPlace("SetupPunishBookView"));
  }
}
