import "../../resources/kit/frame.css";
import "../../resources/kit/list.css";
import { html, nothing, render } from "lit-html";
import { onPull } from "../../../../platform/kit/onPull";
import {
  getFailureMessage,
  leaveIfNotLoggedIn,
  MyAsyncCallback,
  reportFailure,
  tellIfNotLoggedIn,
} from "../MyAsyncCallback";
import * as MyPhoneHandlerManager from "../MyPhoneHandlerManager";
import type { AsyncCallback } from "../rpc/RemoteServiceStub";
import * as DateUtil from "../util/DateUtil";
import type { PhoneView } from "./PhoneView";
import { networkFailurePanel, noDataPanel } from "./placeholders";
import * as pullTexts from "./pullTexts";

/** A list as it was left, for the way back to it. */
export interface LeftList<Row> {
  rows: readonly Row[];
  hasEnded: boolean;
  repeated: number;
  time: Date;
  scrollTop: number;
  drawn: number;
}

export type InSteps = <T>(rows: readonly T[]) => readonly T[];

export interface ListOptions<Row> {
  /** Asks for the page that begins after so many rows. */
  load(offset: number, answer: AsyncCallback<readonly Row[] | null>): void;
  /** Whether there are more behind these rows. Without it a short page is the last. */
  hasMore?(count: number): boolean;
  /** Rows with the same id are the same. */
  idOf(row: Row): unknown;
  /**
   * Draws the rows in the order in which they came; those of a list that grows upwards from the last to the first. Where
   * there can be hundreds, `inSteps` gives those up to a little beyond the display, and the others as the user gets near.
   */
  draw(rows: readonly Row[], inSteps: InSteps): unknown;
  pageSize?: number;
  emptyText?: string;
  /** When no answer comes; otherwise the failure's own words. */
  failureText?: string;
  /** Tells of an expired login and leads to a new one; otherwise it leads out without a word. */
  tellsOfLogin?: boolean;
  /** Stands there in place of the picture and its text when there are no rows. */
  empty?(): unknown;
  /** What is no row and stands above them all, and above whatever takes their place. */
  above?(): unknown;
  /** What is no row and stands below them all, and below whatever takes their place. */
  below?(): unknown;
  /** On the button for the next page. */
  moreText?: string;
  /** Below the last row, or above the first of a list that grows upwards. "" is for a conversation, and for a list of one page. */
  endText?: string;
  /** Brings what is new to the rows that are there; without it the list begins anew. It ends with `showNewest`. */
  refresh?(): Promise<unknown>;
  /** Newest rows last, as in a chat: older pages come in above. */
  growsUp?: boolean;
  /** The rows speak of their day: on a new one the list begins anew, also where the user has left it yesterday. */
  isOfToday?: boolean;
  left?: LeftList<Row> | undefined;
}

/** Further down than any list goes. */
const atEnd = 1e9;

/** How many rows come at once in a list that comes in steps: a slow phone draws them without a stop. */
const step = 12;

/**
 * A list that comes page by page and fills its screen: rows, with all that stands above, below or in place of them. It is
 * pulled for the next page and to begin anew. The screen calls `start()` in its `init()`.
 */
export class PagedList<Row> {
  readonly element = document.createElement("div");
  /** May be changed, before `update()`. */
  rows: readonly Row[];
  private readonly options: ListOptions<Row>;
  private readonly page = document.createElement("div");
  private readonly pageSize: number;
  private hasEnded: boolean;
  /** How many rows have come again, in pages that brought nothing else: newer ones have pushed them further down. */
  private repeated: number;
  /** When the first page came. */
  time: Date;
  private loading: "anew" | "more" | undefined;
  private refreshing: Promise<unknown> | undefined;
  private failure: string | undefined;
  /** Whether the user is at the newest end of a list that grows upwards. He stays there, whatever loads or opens. */
  private isAtEnd: boolean;
  private lastTop = 0;
  /** How many rows stand on the page, where they come in steps. */
  private drawn: number;
  /** Stands behind them as long as there are more. */
  private readonly edge = document.createElement("div");
  private hasUndrawn = false;

  constructor(screen: PhoneView, options: ListOptions<Row>) {
    const { growsUp = false, isOfToday = false, pageSize = 20 } = options;
    const isOld = isOfToday && options.left && !DateUtil.isSameDay(options.left.time, new Date());
    const left = isOld ? undefined : options.left;
    this.options = options;
    this.pageSize = pageSize;
    this.rows = left?.rows ?? [];
    this.hasEnded = left?.hasEnded ?? false;
    this.repeated = left?.repeated ?? 0;
    this.time = left?.time ?? new Date();
    this.drawn = left?.drawn ?? step;
    this.element.className = "ui-scroll";
    this.page.className = "ui-pad";
    this.element.append(this.page);

    // The line beside the rows says the rest
    const older = { text: pullTexts.moreText(growsUp ? "下拉" : "上拉"), load: async () => void this.loadMore() };
    const newer = { text: pullTexts.updateText(() => this.time), load: () => this.refresh() };
    onPull(this.element, growsUp ? { top: older, end: newer } : { top: newer, end: older });
    screen.own(MyPhoneHandlerManager.addOnlineHandler(() => this.failure && this.retry()));
    const renew = () => {
      // Rows tell the time of what happened today, and the day of all else
      this.update();
      if (isOfToday && MyPhoneHandlerManager.isOnline) this.load();
    };
    screen.own(MyPhoneHandlerManager.addNewDayHandler(renew));
    this.isAtEnd = growsUp && (!left || left.scrollTop === atEnd);
    if (growsUp) this.stayAtEnd(screen);
    this.followUser(screen);
    if (left) this.scrollWhenShown(left.scrollTop);
    this.update();
  }

  /** Brings the first page, unless the user has come back to the rows that he left. */
  start() {
    if (!this.rows.length) this.load();
  }

  /** What the screen leaves for itself when the user opens a row, for `left`. */
  leave(): LeftList<Row> {
    const { rows, hasEnded, repeated, time, element, isAtEnd, drawn } = this;
    return { rows, hasEnded, repeated, time, scrollTop: isAtEnd ? atEnd : element.scrollTop, drawn };
  }

  /** Begins anew with the first page. The rows stay until it is there. */
  load() {
    return this.ask("anew", 0, (page) => {
      this.rows = page;
      this.drawn = step;
      this.repeated = 0;
      this.time = new Date();
      this.showNewest();
    });
  }

  /** Draws the rows as they are now, and leads the user to the newest. */
  showNewest() {
    this.update();
    if (!this.options.growsUp) return this.scrollWhenShown(0);
    this.isAtEnd = true;
    this.scrollTo(atEnd);
  }

  private refresh() {
    const { refresh } = this.options;
    if (!refresh) return this.load();
    this.refreshing ??= refresh().finally(() => {
      this.refreshing = undefined;
      this.time = new Date();
    });
    return this.refreshing;
  }

  loadMore() {
    const { length } = this.rows;
    return this.ask("more", length + this.repeated, (page) => {
      const { idOf } = this.options;
      const ids = new Set(this.rows.map(idOf));
      const added = page.filter((row) => !ids.has(idOf(row)));
      // Those that the screen has put above them meanwhile are among the rows
      if (!added.length && !this.hasEnded && this.rows.length === length) this.repeated += page.length;
      this.rows = [...this.rows, ...added];
      this.drawMore();
    });
  }

  /** What is being read stays where it is, whatever comes in above. */
  private drawMore() {
    const below = this.element.scrollHeight - this.element.scrollTop;
    this.update();
    if (this.options.growsUp) this.element.scrollTop = this.element.scrollHeight - below;
  }

  update() {
    render([this.options.above?.(), this.content(), this.options.below?.()], this.page);
  }

  private ask(what: "anew" | "more", offset: number, take: (page: readonly Row[]) => void) {
    if (this.loading) return Promise.resolve();
    this.loading = what;
    this.failure = undefined;
    this.update();
    return new Promise<void>((resolve) => {
      const end = () => {
        this.loading = undefined;
        resolve();
      };
      const succeed = (answer: readonly Row[] | null) => {
        end();
        const page = answer ?? [];
        this.hasEnded = page.length < this.pageSize;
        take(page);
      };
      const fail = (failure: unknown) => {
        end();
        const isTold = this.options.tellsOfLogin && tellIfNotLoggedIn(failure);
        if (!isTold && leaveIfNotLoggedIn(failure)) return;
        // Rows that are there already stand for themselves
        if (isTold || what === "more" || !this.rows.length)
          this.failure = this.options.failureText ?? getFailureMessage(failure);
        else reportFailure(failure);
        this.update();
      };
      this.options.load(offset, new MyAsyncCallback(succeed, fail));
    });
  }

  private retry() {
    return this.rows.length ? this.loadMore() : this.load();
  }

  private content() {
    const { rows, failure, loading } = this;
    const { draw, growsUp, emptyText = "暂未有相关信息" } = this.options;
    // For who can't pull; it shows while it has the focus
    const again = html`<button type="button" class="ui-more ui-more_again" @click=${() => this.refresh()}>刷新</button>`;
    if (rows.length) {
      this.hasUndrawn = false;
      const drawn = draw(growsUp ? rows.toReversed() : rows, (rows) => this.inSteps(rows));
      const more = this.hasUndrawn ? this.edge : this.more();
      return growsUp ? [more, drawn, again] : [again, drawn, more];
    }
    if (failure) return networkFailurePanel(() => this.retry(), failure);
    return loading ? waitingRows() : [this.options.empty?.() ?? noDataPanel(emptyText), again];
  }

  private inSteps<T>(rows: readonly T[]) {
    this.hasUndrawn = rows.length > this.drawn;
    return this.options.growsUp ? rows.slice(-this.drawn) : rows.slice(0, this.drawn);
  }

  /** Draws the next rows before he reaches the last ones. */
  private followUser(screen: PhoneView) {
    const { edge } = this;
    const look = ([entry]: IntersectionObserverEntry[]) => {
      if (!entry?.isIntersecting) return;
      this.drawn += step;
      this.drawMore();
      // It tells of a change only, and the edge can still be near
      observer.unobserve(edge);
      observer.observe(edge);
    };
    const observer = new IntersectionObserver(look, { root: this.element, rootMargin: "150%" });
    observer.observe(edge);
    screen.own(() => observer.disconnect());
  }

  private more() {
    const { failure } = this;
    const hasEnded = this.options.hasMore ? !this.options.hasMore(this.rows.length) : this.hasEnded;
    const { moreText = "查看更多", endText = "没有更多的记录", failureText = "加载失败，点击重试" } = this.options;
    const isLoading = this.loading === "more";
    if (hasEnded && !failure && !isLoading)
      return endText ? html`<p class="ui-more ui-more_end">${endText}</p>` : nothing;
    // It stays the same button while it loads, or the keyboard would begin at the top again
    return html`
      <button type="button" class="ui-more" aria-busy=${isLoading} @click=${() => this.loadMore()}>
        ${isLoading ? "加载中…" : failure ? failureText : moreText}
      </button>`;
  }

  private scrollTo(top: number) {
    this.element.scrollTop = top;
    this.lastTop = this.element.scrollTop;
  }

  private stayAtEnd(screen: PhoneView) {
    const { element, page } = this;
    element.addEventListener("scroll", () => {
      const { scrollTop, clientHeight, scrollHeight } = element;
      // Only who scrolls up leaves the end: what grows below him doesn't count
      this.isAtEnd = scrollTop + clientHeight >= scrollHeight - 1 || (this.isAtEnd && scrollTop >= this.lastTop);
      this.lastTop = scrollTop;
    });
    const observer = new ResizeObserver(() => this.isAtEnd && this.scrollTo(atEnd));
    observer.observe(element);
    observer.observe(page);
    screen.own(() => observer.disconnect());
  }

  /** What the phone knows itself can come before the list stands on the display; then there is nothing to scroll yet. */
  private scrollWhenShown(top: number) {
    const observer = new ResizeObserver(() => {
      this.element.scrollTop = top;
      observer.disconnect();
    });
    observer.observe(this.element);
  }
}

/** Stand-ins for rows that are on their way for the first time. */
export const waitingRows = (count = 5) =>
  html`<div class="ui-waiting" role="status" aria-label="加载中" style="--rows: ${count}"></div>`;
