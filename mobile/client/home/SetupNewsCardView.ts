import { AppEnum } from "../../shared/_enum/AppEnum";
import { NewsCardWidthArticle } from "../../shared/model/NewsCardWidthArticle";
import { LocalNewsInfo } from "../core/local/LocalNewsInfo";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as NewItemsEvent from "../core/NewItemsEvent";
import { HomePlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { addNewsCards } from "../core/session/newsInfo";
import { type LeftList, PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { newsCard } from "../core/ui/serviceCons/newsCard";
import { drawItems, type TimeLineItem } from "../core/ui/serviceCons/timeLine";
import * as DateUtil from "../core/util/DateUtil";

const service = "jgxw_close";
const pageSize = 10;

/** The news as they were left for an article. The tile on the home page empties it. */
const leftNews = MyFactoryImpl.slot<{ news: LocalNewsInfo; list: LeftList<TimeLineItem> }>(
  "newsCardList",
  "SetupNewsDetailView",
);

/** The city's traffic news, the newest last. What the phone doesn't hold comes from the server, and isn't kept. */
export class SetupNewsCardView extends PhoneView {
  protected override readonly next = ["SetupNewsDetailView"] as const;
  private readonly left = leftNews.take();
  private readonly news = this.left?.news ?? MySession.loadNewsInfo(service) ?? new LocalNewsInfo();
  /** Whether the server has older ones. */
  private hasOlder = true;
  private readonly list = new PagedList<TimeLineItem>(this, {
    pageSize,
    growsUp: true,
    load: (offset, answer) => this.load(offset, answer),
    refresh: () => this.refresh(),
    hasMore: (count) => this.hasOlder || count < this.news.newsCards.length,
    idOf: ({ id }) => id,
    draw: (items) => drawItems(items, items),
    endText: "",
    left: this.left?.list,
  });

  protected override getTitle() {
    return "交管新闻";
  }

  override init() {
    this.backButton.text = "服务";
    this.leadBackTo(new HomePlace("SetupHomeView"));
    MySession.clearNewServiceInfo(service);
    this.list.start();
    // The phone's own cards stand there at once, the server's come in above
    if (this.list.rows.length && this.list.rows.length < pageSize && !this.left) this.list.loadMore();
    this.own(MyPhoneHandlerManager.addNewDayHandler(() => this.list.update()));
    this.own(NewItemsEvent.on((changed) => changed === service && this.takeNew(loadNewsCards())));
  }

  override onStop() {
    leftNews.put({ news: this.news, list: this.list.leave() });
    super.onStop();
  }

  protected override content() {
    return this.list.element;
  }

  private async refresh() {
    if (!this.checkOnline()) return;
    const since = this.news.newsCards.at(-1)?.time ?? "";
    const city = MySession.getCurrentCityCode();
    await new Promise<void>((resolve) => {
      const take = (cards: NewsCardWidthArticle[] | null) => {
        if (cards?.length) MySession.storeNewsCards(service, cards);
        this.takeNew(cards ?? []);
        this.list.showNewest();
        resolve();
      };
      const fail = (failure: unknown) => {
        resolve();
        reportFailure(failure);
      };
      MyRPC.getAllNewsRemoteService().getServiceNewsCards(since, false, city, service, new MyAsyncCallback(take, fail));
    });
  }

  private takeNew(cards: readonly NewsCardWidthArticle[]) {
    const { news, list } = this;
    const before = news.newsCards.length;
    addNewsCards(news, cards);
    list.rows = this.findItems(0, list.rows.length + news.newsCards.length - before);
    list.update();
  }

  /** The newest first. */
  private findItems(from: number, to: number) {
    const cards = this.news.newsCards.toReversed().slice(from, to);
    return cards.map((card) => newsCard(card, this.news));
  }

  private load(offset: number, answer: AsyncCallback<readonly TimeLineItem[]>) {
    const { news } = this;
    const answerFromNews = () => answer.onSuccess(this.findItems(offset, offset + pageSize));
    const held = news.newsCards.length - offset;
    if (held >= pageSize || (held > 0 && offset === 0) || !this.hasOlder) return answerFromNews();
    const before = news.newsCards[0]?.time ?? DateUtil.format("yyyy-MM-dd HH:mm:ss", new Date());
    const region = AppEnum.getByCity(MySession.getCurrentCity())?.regionCode ?? "";
    MyRPC.getAllNewsRemoteService().getNewsCards(before, true, region.slice(0, 2), region.slice(2, 4), {
      onSuccess: (cards: NewsCardWidthArticle[] | null) => {
        this.hasOlder = !!cards?.length;
        addNewsCards(news, cards ?? []);
        answerFromNews();
      },
      onFailure: answer.onFailure,
    });
  }
}

/** The cards that the phone keeps, each with its articles. */
function loadNewsCards() {
  const { newsCards = [], articles = [] } = MySession.loadNewsInfo(service) ?? {};
  return newsCards.map(({ id, newsType, spestring, time }) =>
    NewsCardWidthArticle.of({
      id,
      newsType,
      spestring,
      time,
      articles: articles.filter(({ cardid }) => cardid === id),
    }),
  );
}
