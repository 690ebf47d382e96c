import { html } from "lit-html";
import type { NewsCardWidthArticle } from "../../shared/model/NewsCardWidthArticle";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { CameraPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { NewsCardsView } from "../core/ui/serviceCons/NewsCardsView";
import { newsRegion } from "../core/ui/serviceCons/newsRegion";
import { isAtLeast180DaysApart } from "../core/util/DateUtil";

/** What is new around photos from the road, and the ways to report a car. Nothing leads here but the address. */
export class SetupSspHomeView extends NewsCardsView {
  constructor() {
    super("ssp_close", "暂未有相关的服务信息");
  }

  protected override getTitle() {
    return "随手拍";
  }

  protected override get countedAs() {
    return this.getTitle();
  }

  override init() {
    super.init();
    // Without any, all come as older ones
    if (this.news.newsCards.length && MyPhoneHandlerManager.isOnline) this.askNewer(() => {});
  }

  protected override content() {
    return html`
      ${super.content()}
      <nav class="ui-bottombar">
        <button type="button" class="bottomBar_otherButton2" @click=${() => this.goTo(new CameraPlace("SetupPwtView"))}>拍违停</button>
        <button type="button" class="bottomBar_otherButton2" @click=${() => this.checkLogin() && this.goTo(new CameraPlace("SetupJBListView"))}>拍摄记录</button>
      </nav>`;
  }

  protected override askOlder(before: string, answer: AsyncCallback<NewsCardWidthArticle[] | null>) {
    const { service, news } = this;
    const newest = news.newsCards.at(-1)?.time;
    if (newest && isAtLeast180DaysApart(newest, before)) return answer.onSuccess([]);
    const onSuccess = (cards: NewsCardWidthArticle[] | null) => {
      if (cards?.length) MySession.storeNewsCards(service, cards);
      answer.onSuccess(cards);
    };
    const { onFailure } = answer;
    MyRPC.getAllNewsRemoteService().getServiceNewsCards(before, true, newsRegion(), service, { onSuccess, onFailure });
  }
}
