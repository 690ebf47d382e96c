import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./etc.css";
import { html } from "lit-html";
import { EtcCarType } from "../../shared/_enum/EtcCarType";
import { EtcPayType } from "../../shared/_enum/EtcPayType";
import type { EtcQueryBillResp } from "../../shared/model/EtcQueryBillResp";
import type { EtcSummary } from "../../shared/model/EtcSummary";
import type { EtcYearArrears } from "../../shared/model/EtcYearArrears";
import { vehicleStep } from "../core/loginGate";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { EtcPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { Asked } from "../core/ui/Asked";
import { actionBar } from "../core/ui/actionBar";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import * as EtcInfoPanel from "./EtcInfoPanel";
import * as TopInfoPanel from "./TopInfoPanel";
import { amountOf, tollOffer } from "./tollPayment";

const { yuan } = EtcInfoPanel;

/** What the user's vehicle owes for toll roads, and the ways to pay. */
export class SetupQueryContributeView extends PhoneView {
  private readonly vehicle = MySession.user?.currentVehicle;
  protected override readonly next = ["SetupEtcPayView"] as const;
  override readonly instead = this.vehicle ? undefined : vehicleStep(MySession.user);
  private readonly bill = new Asked<EtcQueryBillResp | null>(
    this,
    (answer) => {
      const { hphm = null, hpzl = null, clsbdh = null } = this.vehicle ?? {};
      MyRPC.getEtcRemoteService().queryWHEtcInfo(hphm, hpzl, clsbdh, answer);
    },
    { takesRefusal: true, failureText: "查询失败，请重试。" },
  );

  protected override getTitle() {
    return "查询缴纳";
  }

  override init() {
    this.backButton.text = "ETC";
    this.leadBackTo(new EtcPlace("SetupEtcServiceView"));
    this.daily(() => this.bill.ask());
  }

  protected override content() {
    return this.bill.draw((bill) => this.draw(bill));
  }

  private draw(bill: EtcQueryBillResp | null) {
    const summary = bill?.etcSummary;
    if (!summary)
      return noDataPanel(`${MySession.getCurrentCity() ?? ""}ETC系统未查询到车辆${this.vehicle?.hphm}的信息`);
    const page = (account: unknown, bar: unknown) => html`
      <div class="ui-scroll ui-pad" tabindex="0">
        <section class="ui-card">${TopInfoPanel.template(summary)}</section>
        ${account}
      </div>
      ${bar}`;
    if (summary.cx !== EtcCarType.T类车.code)
      return page(EtcInfoPanel.template(summary, EtcCarType.getByCode(summary.cx)), this.offerBar(summary));
    // Those for which a taxi owes its fee, the earliest first
    const years = (bill.etcDetail?.years ?? []).toSorted((one, other) => Number(one.year) - Number(other.year));
    if (!years.length) return noDataPanel("该车辆未有代缴记录");
    const rows = years.map((year, i) => this.yearRow(summary, year, i === 0));
    return page(html`<section class="ui-group margin_top_10px">${rows}</section>`, this.sumBar(summary, years));
  }

  private yearRow(summary: EtcSummary, row: EtcYearArrears, isEarliest: boolean) {
    const { year, amountDue, ticketFee, lateFee } = row;
    return html`
      <div class="etc_year">
        <div class="boxflex1">
          <span class="ui-sub">欠费年份 ${year}年</span>应缴金额 <b class="ui-amount">${yuan(amountDue)}</b>
          <div class="etc_year_parts"><span>年票金额${yuan(ticketFee)}</span><span>滞纳金${yuan(lateFee)}</span></div>
        </div>
        <button type="button" class="ui-button ui-touch" aria-label="缴纳${year}年" ?disabled=${!isEarliest}
          @click=${() => this.offer(summary, EtcPayType.定额票缴纳.code, [row])}>缴纳</button>
      </div>`;
  }

  private sumBar(summary: EtcSummary, years: readonly EtcYearArrears[]) {
    const sum = years.reduce((sum, { amountDue }) => sum + amountDue, 0);
    const payAll = () => {
      track("一次性缴纳");
      this.offer(summary, EtcPayType.定额票缴纳.code, years);
    };
    return actionBar("一次性缴纳", payAll, html`合计：<b class="ui-amount">${yuan(sum)}</b>`);
  }

  private offerBar(summary: EtcSummary) {
    const { annualTicketAllowed, prepayAllowed } = summary;
    const button = (text: string, kind: number, isAllowed: boolean, style = "") => {
      const choose = () => {
        track(text);
        this.offer(summary, kind);
      };
      return html`<button type="button" class="ui-button ${style}" ?disabled=${!isAllowed} @click=${choose}>${text}</button>`;
    };
    return html`
      <div class="ui-paybar etc_offers">
        ${button("购买年优惠票", EtcPayType.购买年优惠票.code, annualTicketAllowed, "ui-button_plain")}
        ${button("按次缴纳(预存)", EtcPayType.按次缴纳预存.code, prepayAllowed)}
      </div>`;
  }

  private offer(summary: EtcSummary, kind: number, years: readonly EtcYearArrears[] = []) {
    const { vehicle } = this;
    if (!vehicle) return;
    const offer = { kind, summary, vehicle, years };
    if (Number(amountOf(offer)) <= 0) return MessageDialog.alert("您的账户余额足够，无需缴费");
    tollOffer.put(offer);
    this.goTo(new EtcPlace("SetupEtcPayView"));
  }
}

const track = (button: string) => UsageStats.trackEvent("ETC查询缴纳", "点击", `ETC查询缴纳-查询缴纳-${button}`);
