import { ReadStatus } from "../../../../shared/model/ReadStatus";
import type { UPushMessage } from "../../../../shared/model/UPushMessage";
import { welcomeText } from "../../MobileConstants";
import { slot } from "../../MyFactoryImpl";
import * as MyPhoneHandlerManager from "../../MyPhoneHandlerManager";
import * as MySession from "../../MySession";
import * as NewItemsEvent from "../../NewItemsEvent";
import { isAdviseReply } from "../../PushMsgUtil";
import type { AsyncCallback } from "../../rpc/RemoteServiceStub";
import { loadUnsent } from "../../sendAdvice";
import * as DateUtil from "../../util/DateUtil";
import { type LeftList, PagedList } from "../PagedList";
import type { PhoneView } from "../PhoneView";
import { fetchNewItems, fetchOlderCards, markRead } from "./fetchNewItems";
import { newsCard } from "./newsCard";
import type { ServicePage } from "./servicePage";
import { bubble, drawItems, findTimed, notice, ownBubble, replyBubble, sortItems, type TimeLineItem } from "./timeLine";

interface TimeLineOptions extends ServicePage {
  /** What the news are counted under. */
  getTitle(): string;
  /** Whether a pull may ask the server; tells the user why not. */
  mayAsk(): boolean;
  /** Hears whenever something may have been stored. */
  onStored(): void;
}

interface LeftItems {
  userId: number | null;
  screen: unknown;
  showsNotices: boolean;
  items: readonly TimeLineItem[];
  hasOlderNews: boolean;
  list: LeftList<TimeLineItem>;
}

/** The time line as it was left for an article or a shortcut. The tile on the home page empties it. */
const leftItems = slot<LeftItems>("leftItems", "untilTile");

/** How many items stand there at first, and come with each pull. */
const pageSize = 10;

/**
 * What has happened in a service: it shows what the phone has stored, fetches what is new, and marks as read what the user
 * sees. Whoever stores something for the service says so by `NewItemsEvent`, and it stands there. The screen calls `start()`
 * in its `init()`, and `leave()` when it stops.
 */
export class ServiceTimeLine {
  private readonly screen: PhoneView;
  private readonly options: TimeLineOptions;
  private readonly userId = MySession.getUserId();
  private readonly showsNotices: boolean;
  private readonly list: PagedList<TimeLineItem>;
  /** All of them, oldest first. The list has the newest. */
  private items: readonly TimeLineItem[];
  private hasOlderNews: boolean;
  private isLeft = false;

  constructor(screen: PhoneView, options: TimeLineOptions) {
    const { showsNotices = true, hasOlderNews = false, above, empty = welcome } = options;
    this.screen = screen;
    this.options = options;
    this.showsNotices = showsNotices;
    const taken = leftItems.take();
    const isSame =
      taken?.userId === this.userId && taken.screen === screen.constructor && taken.showsNotices === showsNotices;
    const left = isSame ? taken : undefined;
    this.items = left?.items ?? [];
    this.hasOlderNews = left?.hasOlderNews ?? hasOlderNews;
    this.list = new PagedList<TimeLineItem>(screen, {
      pageSize,
      growsUp: true,
      load: (offset, answer) => this.loadPage(offset, answer),
      hasMore: (count) => this.hasOlderNews || count < this.items.length,
      refresh: () => this.refresh(),
      idOf: ({ id }) => id,
      draw: (items) => [above?.(screen), drawItems(items, (options.findTimed ?? findTimed)(this.items))],
      empty: () => [above?.(screen), empty()],
      endText: "",
      left: left?.list,
    });
  }

  get element() {
    return this.list.element;
  }

  start() {
    const { screen } = this;
    const takeNew = () => this.takeNew();
    const begin = () => {
      if (MyPhoneHandlerManager.isOnline && this.isBehind()) this.fetch(takeNew);
      takeNew();
    };
    begin();
    screen.own(MyPhoneHandlerManager.addNewDayHandler(() => MyPhoneHandlerManager.isOnline && this.fetch(takeNew)));
    screen.own(MyPhoneHandlerManager.addOnlineHandler(begin));
    screen.own(NewItemsEvent.on((changed) => changed === this.options.service && takeNew()));
  }

  /** Whether the server may know of something that the phone doesn't hold. */
  private isBehind() {
    const { service, fetchesAgain } = this.options;
    // After a payment, for example, it has something to tell of which no home page has heard yet; and it can have a question
    // that was on its way when the app ended
    const isExpecting = MySession.areCountsOld() || loadUnsent(service).length > 0;
    return isExpecting || !MySession.isUpToDate(service) || (fetchesAgain?.() ?? false);
  }

  leave() {
    this.isLeft = true;
    const { userId, screen, showsNotices, items, hasOlderNews, list, options } = this;
    if (options.keepsItems?.() ?? true)
      leftItems.put({ userId, screen: screen.constructor, showsNotices, items, hasOlderNews, list: list.leave() });
  }

  /** Fetches what is new and leads the user there. */
  async refresh() {
    if (!this.options.mayAsk()) return;
    await new Promise<void>((resolve) => this.fetch(resolve));
    this.takeNew();
    this.showNewest();
  }

  showNewest() {
    this.list.showNewest();
  }

  /** For a change that has stored nothing, like one of what stands there without items. */
  update() {
    this.list.update();
  }

  private fetch(end: () => void) {
    const { service, fetch, endLogin } = this.options;
    if (fetch) fetch(end);
    else fetchNewItems(service, end, endLogin);
  }

  /** Shows what has been stored, and notes that the user has seen it. What comes after he has left stays new. */
  private takeNew() {
    if (this.isLeft) return;
    this.show();
    this.options.onStored();
    this.readMessages();
  }

  private show() {
    const { list, items: before } = this;
    // What stands there stays, also when the phone has dropped it meanwhile
    const all = [...before, ...this.loadItems()];
    this.items = sortItems([...new Map(all.map((item) => [item.id, item])).values()]);
    const added = this.items.length - before.length;
    const count = before.length ? list.rows.length + added : pageSize;
    list.rows = this.newest(0, count);
    list.update();
  }

  private newest(from: number, to: number) {
    return this.items.toReversed().slice(from, to);
  }

  private loadItems() {
    const { service, showsNews = true, loadOwnItems, drawNotices, getTitle } = this.options;
    const news = showsNews ? MySession.loadNewsInfo(service) : null;
    const { sendAdviseComments = [], replyAdviseComments = [] } = MySession.loadUserAdviseInfo(service) ?? {};
    const questions = sendAdviseComments.filter(
      ({ serviceType, showStatus }) => serviceType === service && showStatus === 1,
    );
    const asked = new Set(questions.map(({ adviseId }) => adviseId));
    const notices = this.showsNotices ? findNotices(service) : [];
    return [
      ...(loadOwnItems?.() ?? []),
      ...(news?.newsCards.map((card) => newsCard(card, news, getTitle())) ?? []),
      ...(this.showsNotices ? (drawNotices?.(notices) ?? notices.map(notice)) : []),
      ...questions.map(({ adviseId, adviseText, adviseTime }) =>
        bubble(`question ${adviseId}`, adviseTime, adviseText, ownBubble),
      ),
      ...replyAdviseComments
        .filter(({ adviseId }) => asked.has(adviseId))
        .map(({ adviseId, commentId, commentText, operatTime }) => ({
          ...bubble(`reply ${commentId}`, operatTime, commentText),
          answers: `question ${adviseId}`,
        })),
    ];
  }

  private readMessages() {
    if (!MyPhoneHandlerManager.isOnline) return;
    const { service, readsNotices = this.showsNotices } = this.options;
    // What only its badge tells of must not go with it, and a notice of a reply is read once that has come itself
    const isWhole = MySession.isUpToDate(service);
    if (isWhole) MySession.clearNewServiceInfo(service);
    const isRead = (message: UPushMessage) => (isAdviseReply(message) ? isWhole : readsNotices);
    markRead(MySession.findMessages(service).filter(isRead));
  }

  private loadPage(offset: number, answer: AsyncCallback<readonly TimeLineItem[]>) {
    const answerFromItems = () => answer.onSuccess(this.newest(offset, offset + pageSize));
    if (!this.hasOlderNews || offset === 0 || this.items.length - offset >= pageSize) return answerFromItems();
    fetchOlderCards(this.options.service, {
      onSuccess: (hasOlder) => {
        this.hasOlderNews = hasOlder;
        // Some may belong between questions that stand there already
        this.show();
        this.list.rows = this.newest(0, offset);
        answerFromItems();
      },
      onFailure: answer.onFailure,
    });
  }
}

const welcome = () => replyBubble(welcomeText, DateUtil.formatMonthDayTime(new Date()));

/** The messages pushed to the user. Of those of one time the longest comes first. */
function findNotices(service: string) {
  // Unread ones wait for the network: without it nobody hears that they were read
  const isShown = (message: UPushMessage) =>
    !isAdviseReply(message) && (MyPhoneHandlerManager.isOnline || message.readStauts === ReadStatus.已读);
  return MySession.findMessages(service)
    .filter(isShown)
    .sort((one, other) => (other.contentTemplate?.length ?? 0) - (one.contentTemplate?.length ?? 0));
}
