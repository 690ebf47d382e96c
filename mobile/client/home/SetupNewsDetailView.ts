import "../resources/kit/article.css";
import { html, nothing } from "lit-html";
import { HomePlace, PreOrderPlace, XcjlPlace } from "../core/places";
import { actionBar } from "../core/ui/actionBar";
import { cleanHtml, readAddress } from "../core/ui/cleanHtml";
import { PhoneView } from "../core/ui/PhoneView";
import { openedArticle, paidOffer } from "../core/ui/serviceCons/openedArticle";
import * as DateUtil from "../core/util/DateUtil";

/** One article. That of the mirror's offer leads to its order. */
export class SetupNewsDetailView extends PhoneView {
  private readonly article = openedArticle.get();
  override readonly instead = this.article ? undefined : new HomePlace("SetupNewsCardView");

  protected override getTitle() {
    return this.article?.isTrafficNews ? "交管新闻" : "服务新闻";
  }

  override init() {
    this.element.classList.replace("layout_background_color", "backgroundfff");
    if (this.article?.isTrafficNews) this.leadBackTo(new HomePlace("SetupNewsCardView"));
    else if (paidOffer.get()) this.leadBackTo(new XcjlPlace("SetupXcjlServiceView"));
  }

  protected override content() {
    if (!this.article) return nothing;
    const { isTrafficNews, title, time, picture, content, marker } = this.article;
    const address = readAddress(picture);
    return html`
      <div class="ui-scroll" tabindex="0">
        <div class="ui-article Newcard_Detail">
          ${isTrafficNews || !title ? nothing : html`<h1>${title}</h1>`}
          ${isTrafficNews || !time ? nothing : html`<small>${DateUtil.format("yyyy-MM-dd", time)}</small>`}
          ${isTrafficNews || !address ? nothing : html`<img src=${address} alt="" />`}
          ${cleanHtml(content)}
        </div>
      </div>
      ${marker === "miravyg" ? actionBar("立即预订", () => this.goTo(new PreOrderPlace("SetupPreOrderQueryView"))) : nothing}`;
  }
}
