import { html, nothing } from "lit-html";
import type { SimplePlace } from "../../../../../sdk/SimplePlace";
import { ServiceConButton } from "../../../../shared/_enum/ServiceConButton";
import { ServiceInfo, withoutClose } from "../../../../shared/_enum/ServiceInfo";
import { ReadStatus } from "../../../../shared/model/ReadStatus";
import { UadviseComment } from "../../../../shared/model/UadviseComment";
import type { UPushMessage } from "../../../../shared/model/UPushMessage";
import { getPlace } from "../../AppPlaceHistoryMapper";
import { welcomeText } from "../../MobileConstants";
import { leaveIfNotLoggedIn, MyAsyncCallback } from "../../MyAsyncCallback";
import { slot } from "../../MyFactoryImpl";
import * as MyPhoneHandlerManager from "../../MyPhoneHandlerManager";
import * as MyRPC from "../../MyRPC";
import * as MySession from "../../MySession";
import * as NewItemsEvent from "../../NewItemsEvent";
import { isAdviseReply } from "../../PushMsgUtil";
import { HomePlace, UserPlace, type ViewName } from "../../places";
import type { AsyncCallback } from "../../rpc/RemoteServiceStub";
import * as UsageStats from "../../UsageStats";
import * as DateUtil from "../../util/DateUtil";
import * as MessageDialog from "../MessageDialog";
import { type LeftList, PagedList } from "../PagedList";
import { PhoneView } from "../PhoneView";
import * as Toast from "../Toast";
import { BottomBar } from "./BottomBar";
import { fetchNewItems, fetchNewQuestions, fetchOlderCards, markRead } from "./fetchNewItems";
import { newsCard } from "./newsCard";
import { bubble, drawItems, findTimed, notice, ownBubble, replyBubble, sortItems, type TimeLineItem } from "./timeLine";

interface LeftPage {
  userId: number | null;
  screen: unknown;
  showsNotices: boolean;
  thread: readonly TimeLineItem[];
  list: LeftList<TimeLineItem> | undefined;
}

/** The page as it was left for an article or a shortcut. The tile on the home page empties it. */
const leftPage = slot<LeftPage>("leftPage", "untilTile");

/** What is typed and not sent yet, by user and service. It outlives an expired login. */
const drafts = new Map<string, string>();

/** How many items stand there at first, and come with each pull. */
const pageSize = 10;

/** A way from the page to a screen of the service. Category and label are those of the statistics. */
export interface Shortcut {
  name: string;
  place: string;
  category?: string;
  label?: string;
}

/**
 * The page of a service: its messages and news, what the user has asked and what was answered, and shortcuts to its
 * screens. A service's own page names the service, and changes what is different there.
 */
export abstract class ServiceConsultingView extends PhoneView {
  override readonly instead: SimplePlace | undefined = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next: readonly ViewName[];
  /** Whether a page without anything says welcome. */
  protected readonly welcomes: boolean = true;
  /** Whether the messages pushed to the user stand there. */
  protected readonly showsNotices: boolean = true;
  /** Whether its news stand there. */
  protected readonly showsNews: boolean = true;
  /** What a user without a network hears when he asks something. */
  protected readonly offlineText: string = "请检查您的网络";
  /** What he hears when he has written nothing. */
  protected readonly blankText: string = "提交内容不能为空...";
  /** Whether the way back to the page leads to the items that stood there when he left, and not to the newest. */
  protected keepsList = true;
  /** Whether the server may have news from before those that the phone holds. */
  protected hasOlder = false;
  /** The key of the service. */
  protected readonly service: string;
  private readonly shortcuts: readonly Shortcut[];
  private readonly userId = MySession.getUserId();
  private readonly bar = new BottomBar(
    () => this.update(),
    () => this.send(),
  );
  /** All that the phone knows, oldest first. */
  private thread: readonly TimeLineItem[] = [];
  private list: PagedList<TimeLineItem> | undefined;

  constructor(
    service: string,
    shortcuts: readonly Shortcut[] = ServiceConButton.getButtonsByKey(withoutClose(service)),
  ) {
    super();
    this.service = service;
    this.shortcuts = shortcuts;
    const views = shortcuts.map(({ place }) => getPlace(place)?.view as ViewName);
    this.next = [...views, "SetupNewsDetailView"];
  }

  /** What else stands on the time line. */
  protected loadOwnItems(): readonly TimeLineItem[] {
    return [];
  }

  /** Which items show their time. */
  protected findTimed(thread: readonly TimeLineItem[]) {
    return findTimed(thread);
  }

  /** What stands above all items. */
  protected above(): unknown {
    return nothing;
  }

  /** What stands there as long as there are no items. */
  protected whenEmpty(): unknown {
    return this.welcomes ? replyBubble(welcomeText, DateUtil.formatMonthDayTime(new Date())) : nothing;
  }

  /** Has the phone store what is new. */
  protected fetch(end: () => void) {
    fetchNewItems(this.service, end, this.endLogin);
  }

  /** What becomes of a failure that is an expired login, and whether it is one. */
  protected readonly endLogin: (failure: unknown) => boolean = leaveIfNotLoggedIn;

  /** What stands in place of the shortcuts and leads nowhere, because the user lacks something for them. */
  protected readonly closedShortcuts: readonly string[] | undefined;

  /** Whether something new waits behind a shortcut. */
  protected hasNew(_shortcut: string) {
    return false;
  }

  /** Leaves what the screen behind a shortcut needs to know. */
  protected prepare(_shortcut: string) {}

  protected override getTitle() {
    return MySession.getServiceName(this.service) ?? this.name;
  }

  override init() {
    this.backButton.text = "服务";
    this.leadBackTo(new HomePlace("SetupHomeView"));
    // Where no home page has come before
    MySession.takeMessagesOfLogin();
    const left = leftPage.take();
    const isSame =
      left?.userId === this.userId && left.screen === this.constructor && left.showsNotices === this.showsNotices;
    this.thread = isSame ? left.thread : this.loadThread();
    this.bar.showText(drafts.get(this.draftKey) ?? "");

    const list = new PagedList<TimeLineItem>(this, {
      pageSize,
      growsUp: true,
      load: (offset, answer) => this.loadPage(offset, answer),
      hasMore: (count) => this.hasOlder || count < this.thread.length,
      refresh: () => this.refresh(),
      idOf: ({ id }) => id,
      draw: (items) => [this.above(), drawItems(items, this.findTimed(this.thread))],
      empty: () => [this.above(), this.whenEmpty()],
      endText: "",
      left: isSame ? left.list : undefined,
    });
    this.list = list;
    list.start();
    const takeLate = () => this.takeLate();
    if (isSame) takeLate();
    else {
      this.dropSent();
      this.readMessages();
    }
    if (MyPhoneHandlerManager.isOnline && !MySession.hasNewItems(this.service)) this.fetch(takeLate);
    this.own(MyPhoneHandlerManager.addOnlineHandler(takeLate));
    this.own(NewItemsEvent.on((service) => service === this.service && takeLate()));
  }

  override onStop() {
    if (this.list) {
      const { userId, constructor: screen, showsNotices, thread, bar } = this;
      const list = this.keepsList ? this.list.leave() : undefined;
      leftPage.put({ userId, screen, showsNotices, thread, list });
      drafts.set(this.draftKey, bar.text);
    }
    super.onStop();
  }

  protected override content() {
    const shortcuts =
      this.closedShortcuts?.map((text) => ({ text })) ??
      this.shortcuts.map((shortcut) => ({
        // A number only tells two of the same name apart
        text: shortcut.name.replace(/\d$/, ""),
        onTap: () => this.follow(shortcut),
        isNew: this.hasNew(shortcut.name),
      }));
    return html`${this.list?.element}${this.bar.template(shortcuts)}`;
  }

  private get draftKey() {
    return `${this.userId} ${this.service}`;
  }

  /** The service as the statistics know it. */
  protected get name() {
    return ServiceInfo.getByKey(this.service)?.name ?? "";
  }

  private loadThread() {
    const { service } = this;
    const news = this.showsNews ? MySession.loadNewsInfo(service) : null;
    const { sendAdviseComments = [], replyAdviseComments = [] } = MySession.loadUserAdviseInfo(service) ?? {};
    const questions = sendAdviseComments.filter(
      ({ serviceType, showStatus }) => serviceType === service && showStatus === 1,
    );
    const asked = new Set(questions.map(({ adviseId }) => adviseId));
    return sortItems([
      ...this.loadOwnItems(),
      ...(news?.newsCards.map((card) => newsCard(card, news, this.getTitle())) ?? []),
      ...(this.showsNotices ? this.loadNotices() : []),
      ...questions.map(({ adviseId, adviseText, adviseTime }) =>
        bubble(`question ${adviseId}`, adviseTime, adviseText, ownBubble),
      ),
      ...replyAdviseComments
        .filter(({ adviseId }) => asked.has(adviseId))
        .map(({ adviseId, commentId, commentText, operatTime }) => ({
          ...bubble(`reply ${commentId}`, operatTime, commentText),
          answers: `question ${adviseId}`,
        })),
    ]);
  }

  /** The messages pushed to the user, as they stand on the time line. */
  protected loadNotices(): readonly TimeLineItem[] {
    return this.findNotices().map(notice);
  }

  /** The messages themselves. Of those of one time the longest comes first. */
  protected findNotices() {
    // Unread ones wait for the network: without it nobody hears that they were read
    const isShown = (message: UPushMessage) =>
      !isAdviseReply(message) && (MyPhoneHandlerManager.isOnline || message.readStauts === ReadStatus.已读);
    return MySession.findMessages(this.service)
      .filter(isShown)
      .sort((one, other) => (other.contentTemplate?.length ?? 0) - (one.contentTemplate?.length ?? 0));
  }

  /** Whether the user has read them by coming here. */
  protected get readsNotices() {
    return this.showsNotices;
  }

  /** Shows what was stored while nobody looked, and what comes later. */
  protected takeLate() {
    this.takeNew();
    this.dropSent();
    this.readMessages();
  }

  private readMessages() {
    if (!MyPhoneHandlerManager.isOnline) return;
    // What only its badge tells of must not go with it, and a notice of a reply is read once that has come itself
    const isWhole = MySession.hasNewItems(this.service);
    if (isWhole) MySession.clearNewServiceInfo(this.service);
    const isRead = (message: UPushMessage) => (isAdviseReply(message) ? isWhole : this.readsNotices);
    markRead(MySession.findMessages(this.service).filter(isRead));
  }

  private loadPage(offset: number, answer: AsyncCallback<readonly TimeLineItem[]>) {
    const answerFromThread = () => answer.onSuccess(this.thread.toReversed().slice(offset, offset + pageSize));
    if (!this.hasOlder || offset === 0 || this.thread.length - offset >= pageSize) return answerFromThread();
    fetchOlderCards(this.service, {
      onSuccess: (hasOlder) => {
        this.hasOlder = hasOlder;
        // Some may belong between questions that stand there already
        this.takeNew();
        if (this.list) this.list.rows = this.thread.toReversed().slice(0, offset);
        answerFromThread();
      },
      onFailure: answer.onFailure,
    });
  }

  protected async refresh() {
    if (!this.checkLogin() || !this.checkNetwork()) return;
    await new Promise<void>((resolve) => this.fetch(resolve));
    this.takeLate();
    this.list?.showNewest();
  }

  /** Adds what the phone has stored meanwhile. */
  protected takeNew(...added: TimeLineItem[]) {
    const { list } = this;
    if (!list) return;
    const before = this.thread.length;
    const items = [...this.thread, ...added, ...this.loadThread()];
    this.thread = sortItems([...new Map(items.map((item) => [item.id, item])).values()]);
    const count = before ? list.rows.length + this.thread.length - before : pageSize;
    list.rows = this.thread.toReversed().slice(0, count);
    list.update();
  }

  /** What has gone out must not stay in the field, as if it had not. */
  private dropSent() {
    const sent = MySession.loadUserAdviseInfo(this.service)?.sendAdviseComments.at(-1);
    if (sent?.adviseText !== this.bar.text) return;
    this.bar.showText("");
    this.update();
  }

  private follow({ name, place, category, label }: Shortcut) {
    if (category && label) UsageStats.trackEvent(category, "点击", label.replaceAll("_", "-"));
    this.prepare(name);
    const target = getPlace(place);
    if (target) this.open(target);
  }

  protected open(place: SimplePlace) {
    if (this.checkLogin()) this.goTo(place);
  }

  private checkNetwork() {
    if (!MyPhoneHandlerManager.isOnline) Toast.show(this.offlineText, 3000);
    return MyPhoneHandlerManager.isOnline;
  }

  private send() {
    const { bar } = this;
    const { text } = bar;
    UsageStats.trackEvent(this.name, "点击", `${this.name}-意见反馈`);
    if (!this.checkLogin() || !this.checkNetwork()) return;
    if (!text.trim()) return MessageDialog.alert(this.blankText, () => bar.focus());
    this.ask(text);
  }

  /** Sends a question. It stays in the field until it has arrived. */
  protected ask(text: string) {
    const { bar, service, userId } = this;
    MessageDialog.progress("发送中....");
    const take = (id: string | null) => {
      const adviseId = Number(id);
      const adviseTime = new Date();
      const question = UadviseComment.of({
        adviseId,
        adviseText: text,
        adviseTime,
        serviceType: service,
        userId,
        showStatus: 1,
        status: 0,
      });
      MySession.saveSentAdvices(service, [question]);
      // Unless he has begun another one
      if (bar.text === text) bar.showText("");
      this.update();
      // The user may have left, and be back on a new page already
      NewItemsEvent.fire(service);
      this.takeNew(bubble(`question ${adviseId}`, adviseTime, text, ownBubble));
      this.list?.showNewest();
    };
    const fail = (failure: unknown) => {
      if (this.endLogin(failure)) return;
      Toast.show("网络不给力", 2000);
      // It can have arrived all the same, and would be asked twice
      fetchNewQuestions(service, (questions) => questions.length && NewItemsEvent.fire(service));
    };
    MyRPC.getUserRemoteService().advise(text, "服务咨询", service, new MyAsyncCallback(take, fail));
  }
}
