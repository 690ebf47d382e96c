import "../resources/kit/pay.css";
import "./insurance.css";
import { html, nothing } from "lit-html";
import { Hpzl } from "../../shared/_enum/Hpzl";
import type { CarInfo } from "../../shared/model/insurance/CarInfo";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { InsurancePlace, UserPlace } from "../core/places";
import { networkFailurePanel } from "../core/ui/FormatUtil";
import { waitingRows } from "../core/ui/PagedList";
import { picture } from "../resources/picture";
import { openedQuote } from "./insuranceSlots";
import { MyInsuranceUserView } from "./MyInsuranceUserView";
import { describeCar, splitLines } from "./quoteTexts";

/** One quote: what it holds, what it costs, and the way to call who has made it. */
export class SetupInsuranceInfoView extends MyInsuranceUserView {
  private readonly quote = openedQuote.get();
  override readonly instead = !MySession.user
    ? new UserPlace("SetupLoginView")
    : this.quote
      ? undefined
      : new InsurancePlace("SetupQuotedHistoryView");
  /** Null where nobody knows the car's insurance. */
  private car: CarInfo | null | undefined;
  private failure: string | undefined;

  protected override getTitle() {
    return ["车险报价详情", this.quote?.insureName ?? ""] as const;
  }

  override init() {
    super.init();
    const number = this.quote?.insurePhone;
    if (number) {
      this.setHeaderRight(html`
        <a class="ui-header_icon" href="tel:${number}" aria-label="打电话">
          <img src=${picture("images/bx/tel.png")} width="23" height="23" alt="" />
        </a>`);
    }
    this.load();
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.load()));
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad" tabindex="0">${this.details()}</div>`;
  }

  private details() {
    const { quote, car, failure } = this;
    if (failure) return networkFailurePanel(() => this.load(), failure);
    if (car === undefined || !quote) return waitingRows(3);
    const items = splitLines(quote.items).map((line) => {
      const [, name, sum] = /^(.*\S)\s+(\S+元)$/.exec(line) ?? [];
      return html`<div>${name ? html`<dt>${name}</dt><dd>${sum}</dd>` : html`<dt>${line}</dt>`}</div>`;
    });
    const marks = splitLines(quote.mark).map((line) => html`<div>${line}</div>`);
    return html`
      <p class="ui-card insure_text">${describeCar(quote.carNo, car?.insureExpireDay)}</p>
      <section class="ui-card">
        <h2 class="ui-cardtitle">报价详情</h2>
        ${items.length ? html`<dl class="ui-facts insure_items">${items}</dl>` : nothing}
      </section>
      <section class="ui-card"><h2 class="ui-cardtitle">优惠说明</h2><div class="ui-facts">${marks}</div></section>
      <p class="ui-card insure_text ui-right">合计：&nbsp; <b class="ui-amount">${quote.totalMoney}元</b></p>`;
  }

  private load() {
    this.failure = undefined;
    this.update();
    const take = (car: CarInfo | null) => {
      this.car = car;
      this.update();
    };
    const fail = (failure: unknown) => {
      if (leaveIfNotLoggedIn(failure)) return;
      this.failure = getFailureMessage(failure);
      this.update();
    };
    const answer = new MyAsyncCallback(take, fail);
    MyRPC.getInsuranceRemoteServer().QueryCarInfo(this.quote?.carNo ?? null, Hpzl.小型汽车.code, answer);
  }
}
