import "../resources/kit/pay.css";
import "./insurance.css";
import { html, nothing } from "lit-html";
import { Hpzl } from "../../shared/_enum/Hpzl";
import type { CarInfo } from "../../shared/model/insurance/CarInfo";
import * as MyRPC from "../core/MyRPC";
import { InsurancePlace } from "../core/places";
import { Asked } from "../core/ui/Asked";
import { facts } from "../core/ui/facts";
import { telAddress } from "../core/util/telAddress";
import { picture } from "../resources/picture";
import { openedQuote } from "./insuranceSlots";
import { MyInsuranceUserView } from "./MyInsuranceUserView";
import { describeCar, splitLines } from "./quoteTexts";

/** One quote: what it holds, what it costs, and the way to call who has made it. */
export class SetupInsuranceInfoView extends MyInsuranceUserView {
  private readonly quote = openedQuote.get();
  override readonly instead = this.insteadWithout(this.quote, new InsurancePlace("SetupQuotedHistoryView"));
  /** Null where nobody knows the car's insurance. */
  private readonly car = new Asked<CarInfo | null>(this, (answer) =>
    MyRPC.getInsuranceRemoteServer().QueryCarInfo(this.quote?.carNo ?? null, Hpzl.小型汽车.code, answer),
  );

  protected override getTitle() {
    return ["车险报价详情", this.quote?.insureName ?? ""] as const;
  }

  override init() {
    super.init();
    const address = telAddress(this.quote?.insurePhone ?? null);
    if (address) {
      this.setHeaderRight(html`
        <a class="ui-header_icon" href=${address} aria-label="打电话">
          <img src=${picture("images/bx/tel.png")} width="23" height="23" alt="" />
        </a>`);
    }
    this.car.ask();
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad" tabindex="0">${this.car.draw((car) => this.details(car), 3)}</div>`;
  }

  private details(car: CarInfo | null) {
    const { quote } = this;
    if (!quote) return nothing;
    const items = splitLines(quote.items).map((line) => {
      const [, name = line, sum] = /^(.*\S)\s+(\S+元)$/.exec(line) ?? [];
      return [name, sum] as const;
    });
    const marks = splitLines(quote.mark).map((line) => html`<div>${line}</div>`);
    return html`
      <p class="ui-card insure_text">${describeCar(quote.carNo ?? "", car?.insureExpireDay)}</p>
      <section class="ui-card">
        <h2 class="ui-cardtitle">报价详情</h2>
        ${items.length ? facts(items, "insure_items") : nothing}
      </section>
      <section class="ui-card"><h2 class="ui-cardtitle">优惠说明</h2><div class="ui-facts">${marks}</div></section>
      <p class="ui-card insure_text ui-right">合计：&nbsp; <b class="ui-amount">${quote.totalMoney}元</b></p>`;
  }
}
