import "../resources/kit/article.css";
import "../resources/kit/list.css";
import "./etc.css";
import { html, nothing } from "lit-html";
import { EtcPayType } from "../../shared/_enum/EtcPayType";
import * as PlaceHistory from "../core/PlaceHistory";
import { EtcPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { actionBar } from "../core/ui/actionBar";
import { facts } from "../core/ui/facts";
import { keepTyped } from "../core/ui/keepTyped";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import { PayingCard } from "../pay/PayingCard";
import { accountFacts, yuan } from "./EtcInfoPanel";
import * as TopInfoPanel from "./TopInfoPanel";
import { tollCardPicker } from "./tollCard";
import { amountOf, orderToll, readPrepayment, type TollOffer, tollOffer } from "./tollPayment";

const billPlace = new EtcPlace("SetupQueryContributeView");

const titles = new Map<number, string>([
  [EtcPayType.按次缴纳预存.code, "按次缴纳(预存)"],
  [EtcPayType.购买年优惠票.code, "购买年优惠票"],
  [EtcPayType.定额票缴纳.code, "定额票缴纳"],
]);

/** Pays what the user has chosen on his toll bill: an amount in advance, the year's ticket, or a taxi's years. */
export class SetupEtcPayView extends PhoneView {
  private readonly offer = tollOffer.get();
  override readonly instead = this.offer ? undefined : billPlace;
  protected override readonly next = ["SetupEtcPaySuccessdView"] as const;
  /** What is to be paid, in fen; none where the user says it himself. */
  private readonly amount = this.offer && amountOf(this.offer);
  private readonly prepayment = new MTextBox({
    title: "预存金额",
    placeholder: "预存金额不能少于200元",
    type: "decimal",
    maxLength: 14,
  });
  private card: PayingCard | undefined;

  protected override getTitle() {
    return titles.get(this.offer?.kind ?? Number.NaN) ?? "";
  }

  override init() {
    this.backButton.text = "查询缴纳";
    const leave = () => {
      tollOffer.take();
      PlaceHistory.backTo(billPlace);
    };
    this.backButton.tapHandler = leave;
    this.addBackHandler(leave);
    keepTyped(this, [this.prepayment]);
    this.card = new PayingCard(this, tollCardPicker);
  }

  protected override content() {
    const { offer, amount, card } = this;
    if (!offer) return nothing;
    const isOpen = amount === undefined;
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.goOn()}>
        <section class="ui-card">
          ${TopInfoPanel.template(offer.summary)}${isOpen ? facts(accountFacts(offer.summary)) : nothing}
        </section>
        <div class="margin_top_10px">${isOpen ? this.prepayment.element : sumRow(offer, amount)}</div>
        <div class="ui-group margin_top_10px">${card?.row}</div>
        <p class="register_tip">提示:如果未安装银联手机支付时系统将自动安装</p>
      </form>
      ${actionBar("下一步", () => this.goOn(), undefined, card?.isMissing || (isOpen && this.prepayment.isBlank()))}`;
  }

  private goOn() {
    UsageStats.trackEvent("ETC查询缴纳", "点击", `ETC查询缴纳-查询缴纳-${this.getTitle()}-下一步`);
    if (this.checkOnline()) this.card?.use((cardNo) => this.order(cardNo));
  }

  private order(cardNo: string) {
    const { offer, prepayment } = this;
    if (!offer) return;
    const amountOrMistake = this.amount ?? readPrepayment(prepayment.getText());
    if (typeof amountOrMistake === "number") return orderToll(offer, amountOrMistake, cardNo);
    prepayment.setText("");
    prepayment.showError(amountOrMistake);
  }
}

/** The sum, which opens to what it is made of. */
function sumRow({ summary, years }: TollOffer, amount: number) {
  const parts = years.length
    ? years.map(
        ({ year, amountDue, ticketFee, lateFee }) =>
          [
            `欠费年份 ${year}年`,
            html`应缴金额 ${yuan(amountDue)}<div class="etc_year_parts"><span>年票金额${yuan(ticketFee)}</span><span>滞纳金${yuan(lateFee)}</span></div>`,
          ] as const,
      )
    : [...accountFacts(summary), ["年优惠票", yuan(summary.annualTicketFee)] as const];
  return html`
    <div class="ui-group">
      <details class="ui-question">
        <summary class="ui-row">
          <span class="boxflex1">缴费金额</span><b class="ui-amount">${yuan(amount)}</b><i class="icon_arrow"></i>
        </summary>
        ${facts(parts)}
      </details>
    </div>`;
}
