import "../resources/kit/article.css";
import "./insurance.css";
import { html, nothing } from "lit-html";
import type { Activityinfo } from "../../shared/model/insurance/Activityinfo";
import * as MyRPC from "../core/MyRPC";
import { InsurancePlace } from "../core/places";
import { Asked } from "../core/ui/Asked";
import { readAddress } from "../core/ui/cleanHtml";
import { noDataPanel } from "../core/ui/placeholders";
import { openedOffer } from "./insuranceSlots";
import { MyInsuranceUserView } from "./MyInsuranceUserView";

/** One offer of an insurance manager, as it is now. */
export class SetupPreferentialActivityView extends MyInsuranceUserView {
  private readonly id = openedOffer.get();
  override readonly instead = this.insteadWithout(this.id, new InsurancePlace("SetupAutoInsuranceServeView"));
  /** Null when it has been withdrawn. */
  private readonly offer = new Asked<Activityinfo | null>(this, (answer) =>
    MyRPC.getInsuranceRemoteServer().getActivityinfoDetail(this.id ?? null, answer),
  );

  protected override getTitle() {
    return "优惠活动";
  }

  override init() {
    this.element.classList.replace("layout_background_color", "backgroundfff");
    super.init();
    this.offer.ask();
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad" tabindex="0">${this.offer.draw(details, 3)}</div>`;
  }
}

function details(offer: Activityinfo | null) {
  if (!offer) return noDataPanel("查询的数据为空");
  const address = readAddress(offer.mediaInfo);
  return html`
    <article class="ui-article">
      <h1>${offer.title}</h1>
      <small>${offer.orgName}<br />活动时间:${offer.startDay}至${offer.endDay}</small>
      ${address ? html`<img src=${address} width="640" height="320" alt="" />` : nothing}
      <p class="insure_text_lines">${offer.contents}</p>
    </article>`;
}
