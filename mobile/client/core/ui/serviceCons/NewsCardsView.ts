import { isScreenGone } from "../../../../../sdk/screenBound";
import { NewsCardWidthArticle } from "../../../../shared/model/NewsCardWidthArticle";
import { LocalNewsInfo } from "../../local/LocalNewsInfo";
import { MyAsyncCallback, reportFailure } from "../../MyAsyncCallback";
import * as MyFactoryImpl from "../../MyFactoryImpl";
import * as MyPhoneHandlerManager from "../../MyPhoneHandlerManager";
import * as MyRPC from "../../MyRPC";
import * as MySession from "../../MySession";
import * as NewItemsEvent from "../../NewItemsEvent";
import { HomePlace } from "../../places";
import type { AsyncCallback } from "../../rpc/RemoteServiceStub";
import { addNewsCards } from "../../session/newsInfo";
import * as DateUtil from "../../util/DateUtil";
import { type LeftList, PagedList } from "../PagedList";
import { PhoneView } from "../PhoneView";
import { newsCard } from "./newsCard";
import { newsRegion } from "./newsRegion";
import { drawItems, findTimed, type TimeLineItem } from "./timeLine";

const pageSize = 10;

/** The news as they were left for an article. The tile on the home page empties it. */
const leftNews = MyFactoryImpl.slot<{
  service: string;
  news: LocalNewsInfo;
  hasOlder: boolean;
  isCurrent: boolean;
  list: LeftList<TimeLineItem>;
}>("leftNews", "untilTile");

/** The news of one service, the newest last. What the phone doesn't hold comes from the server. */
export abstract class NewsCardsView extends PhoneView {
  protected override readonly next = ["SetupNewsDetailView"] as const;
  protected readonly service: string;
  protected readonly news: LocalNewsInfo;
  protected readonly list: PagedList<TimeLineItem>;
  private readonly wasLeft: boolean;
  /** Whether the server has older ones. */
  private hasOlder: boolean;
  /** Whether the newest stand here, as far as the phone knows. */
  private isCurrent: boolean;

  constructor(service: string, emptyText?: string) {
    super();
    const taken = leftNews.take();
    const left = taken?.service === service ? taken : undefined;
    this.service = service;
    this.wasLeft = left !== undefined;
    this.hasOlder = left?.hasOlder ?? true;
    this.isCurrent = (left?.isCurrent ?? true) && MySession.isUpToDate(service);
    this.news = left?.news ?? MySession.loadNewsInfo(service) ?? new LocalNewsInfo();
    this.list = new PagedList<TimeLineItem>(this, {
      pageSize,
      growsUp: true,
      load: (offset, answer) => this.load(offset, answer),
      refresh: () => this.refresh(),
      hasMore: (count) => this.hasOlder || count < this.news.newsCards.length,
      idOf: ({ id }) => id,
      draw: (items) => drawItems(items, findTimed(items, this.countedAs !== undefined)),
      ...(emptyText && { emptyText }),
      endText: "",
      left: left?.list,
    });
  }

  /** Asks the server for the page of cards before a time; none when there are no older ones. */
  protected abstract askOlder(before: string, answer: AsyncCallback<NewsCardWidthArticle[] | null>): void;

  /** What the cards of a service are counted under; traffic news have a way of their own. */
  protected get countedAs(): string | undefined {
    return undefined;
  }

  override init() {
    this.backButton.text = "服务";
    this.leadBackTo(new HomePlace("SetupHomeView"));
    this.list.start();
    if (!this.wasLeft) this.fillPage();
    if (this.isCurrent) MySession.clearNewServiceInfo(this.service);
    const askMissing = () => {
      if (MyPhoneHandlerManager.isOnline && !this.isCurrent) this.askNewer(() => {});
    };
    askMissing();
    this.own(MyPhoneHandlerManager.addOnlineHandler(askMissing));
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => this.fillPage()));
    const takeFetched = () => {
      this.takeNew(loadNewsCards(this.service));
      MySession.clearNewServiceInfo(this.service);
    };
    this.own(NewItemsEvent.on((changed) => changed === this.service && takeFetched()));
  }

  override onStop() {
    const { service, news, hasOlder, isCurrent, list } = this;
    leftNews.put({ service, news, hasOlder, isCurrent, list: list.leave() });
    super.onStop();
  }

  protected override content(): unknown {
    return this.list.element;
  }

  /** The phone's own cards stand there at once, the server's come in above. */
  private fillPage() {
    const { length } = this.list.rows;
    if (length && length < pageSize && this.hasOlder) this.list.loadMore();
  }

  private async refresh() {
    if (!this.checkOnline()) return;
    await this.askNewer(reportFailure);
    this.list.showNewest();
  }

  protected askNewer(onFailure: (failure: unknown) => void) {
    const { service } = this;
    this.isCurrent = false;
    return new Promise<void>((resolve) => {
      const take = (cards: NewsCardWidthArticle[] | null) => {
        if (cards?.length) MySession.storeNewsCards(service, cards);
        resolve();
        // Who has left finds them when he comes back, and their badge until then
        if (isScreenGone()) return;
        this.isCurrent = true;
        MySession.clearNewServiceInfo(service);
        this.takeNew([...loadNewsCards(service), ...(cards ?? [])]);
      };
      const fail = (failure: unknown) => {
        resolve();
        onFailure(failure);
      };
      const answer = new MyAsyncCallback(take, fail);
      const since = MySession.newsSince(service);
      MyRPC.getAllNewsRemoteService().getServiceNewsCards(since, false, newsRegion(), service, answer);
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
    return cards.map((card) => newsCard(card, this.news, this.countedAs));
  }

  private load(offset: number, answer: AsyncCallback<readonly TimeLineItem[]>) {
    const { news } = this;
    const answerFromNews = () => answer.onSuccess(this.findItems(offset, offset + pageSize));
    const held = news.newsCards.length - offset;
    // At first the phone's own are enough, however few
    const isEnough = held >= (offset === 0 ? 1 : pageSize);
    if (isEnough || !this.hasOlder) return answerFromNews();
    const before = news.newsCards[0]?.time ?? DateUtil.format("yyyy-MM-dd HH:mm:ss", new Date());
    this.askOlder(before, {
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
function loadNewsCards(service: string) {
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
