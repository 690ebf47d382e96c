import "../resources/kit/article.css";
import { html, nothing } from "lit-html";
import { HomePlace, PreOrderPlace, XcjlPlace } from "../core/places";
import { actionBar } from "../core/ui/actionBar";
import { cleanHtml, readAddress } from "../core/ui/cleanHtml";
import { PhoneView } from "../core/ui/PhoneView";
import { type OpenedArticle, openedArticle, paidOffer } from "../core/ui/serviceCons/openedArticle";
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
    const { isTrafficNews, content, marker } = this.article;
    return html`
      <div class="ui-scroll" tabindex="0">
        <div class="ui-article Newcard_Detail">
          ${isTrafficNews ? nothing : head(this.article)}${cleanHtml(content)}
        </div>
      </div>
      ${marker === "miravyg" ? actionBar("立即预订", () => this.goTo(new PreOrderPlace("SetupPreOrderQueryView"))) : nothing}`;
  }
}

function head({ title, time, picture }: OpenedArticle) {
  const address = readAddress(picture);
  return html`
    ${title ? html`<h1>${title}</h1>` : nothing}
    ${time ? html`<small>${DateUtil.format("yyyy-MM-dd", time)}</small>` : nothing}
    ${address ? html`<img src=${address} alt="" />` : nothing}`;
}
