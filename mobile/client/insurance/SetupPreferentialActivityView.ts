import "../resources/kit/article.css";
import "./insurance.css";
import { html, nothing } from "lit-html";
import type { Activityinfo } from "../../shared/model/insurance/Activityinfo";
import { getFailureMessage, leaveIfNotLoggedIn, MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { InsurancePlace, UserPlace } from "../core/places";
import { readAddress } from "../core/ui/cleanHtml";
import { networkFailurePanel, noDataPanel } from "../core/ui/FormatUtil";
import { waitingRows } from "../core/ui/PagedList";
import { openedOffer } from "./insuranceSlots";
import { MyInsuranceUserView } from "./MyInsuranceUserView";

/** One offer of an insurance manager, as it is now. */
export class SetupPreferentialActivityView extends MyInsuranceUserView {
  private readonly id = openedOffer.get();
  override readonly instead = !MySession.user
    ? new UserPlace("SetupLoginView")
    : this.id === undefined
      ? new InsurancePlace("SetupAutoInsuranceServeView")
      : undefined;
  /** Null when it has been withdrawn. */
  private offer: Activityinfo | null | undefined;
  private failure: string | undefined;

  protected override getTitle() {
    return "优惠活动";
  }

  override init() {
    this.element.classList.replace("layout_background_color", "backgroundfff");
    super.init();
    this.load();
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.load()));
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad" tabindex="0">${this.details()}</div>`;
  }

  private details() {
    const { offer, failure } = this;
    if (failure) return networkFailurePanel(() => this.load(), failure);
    if (offer === undefined) return waitingRows(3);
    if (offer === null) return noDataPanel("查询的数据为空");
    const address = readAddress(offer.mediaInfo);
    return html`
      <article class="ui-article">
        <h1>${offer.title}</h1>
        <small>${offer.orgName}<br />活动时间:${offer.startDay}至${offer.endDay}</small>
        ${address ? html`<img src=${address} width="640" height="320" alt="" />` : nothing}
        <p class="insure_text_lines">${offer.contents}</p>
      </article>`;
  }

  private load() {
    this.failure = undefined;
    this.update();
    const take = (offer: Activityinfo | null) => {
      this.offer = offer;
      this.update();
    };
    const fail = (failure: unknown) => {
      if (leaveIfNotLoggedIn(failure)) return;
      this.failure = getFailureMessage(failure);
      this.update();
    };
    MyRPC.getInsuranceRemoteServer().getActivityinfoDetail(this.id ?? null, new MyAsyncCallback(take, fail));
  }
}
