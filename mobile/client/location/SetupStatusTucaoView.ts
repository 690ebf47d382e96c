import "./comments.css";
import { html, nothing } from "lit-html";
import { EventPointComment } from "../../shared/model/EventPointComment";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { LocationPlace, UserPlace } from "../core/places";
import { InputAndBtn } from "../core/ui/InputAndBtn";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { portrait } from "../core/ui/portrait";
import * as Toast from "../core/ui/Toast";
import * as DateUtil from "../core/util/DateUtil";
import { picture } from "../resources/picture";
import { commentedEvent, kindOf, type RoadEvent } from "./roadEvents";

const PAGE = 10;

/** The numbers of comments without an answer. The server may have them, so the same words keep their number. */
const unanswered = new Map<string, string>();

/** What others say about an event on the road, the newest first, and a line for one's own words. */
export class SetupStatusTucaoView extends PhoneView {
  private readonly commented = commentedEvent.get();
  override readonly instead = this.commented ? undefined : new LocationPlace("SetupRoadSpeedView");
  protected override readonly swipesBack = false;
  private readonly list = new PagedList<EventPointComment | null>(this, {
    pageSize: PAGE,
    load: (offset, answer) => {
      const take = (page: (EventPointComment | null)[] | null) => answer.onSuccess(offset ? page : this.addSent(page));
      const onFailure = (failure: unknown) => answer.onFailure(failure);
      const page = Math.floor(offset / PAGE);
      MyRPC.getUserRemoteService().getXclkComment(this.eventId, page, { onSuccess: take, onFailure });
    },
    idOf: (comment) => comment?.commentId,
    draw: (comments) => html`<div class="ui-group">${sort(comments).map(drawComment)}</div>`,
    empty: () => nothing,
    endText: "",
  });
  private readonly bar = new InputAndBtn({ onSend: (text) => this.send(text) });

  /** What the user has written here. */
  private readonly sent: EventPointComment[] = [];

  private get eventId() {
    return this.commented?.event.eventId ?? "";
  }

  protected override getTitle() {
    return "吐槽";
  }

  override init() {
    keepTyped(this, [this.bar]);
    // Those that the event has brought along stand there at once; newer ones may have come since
    this.list.rows = this.commented?.comments ?? [];
    this.list.load();
  }

  protected override content() {
    return [this.commented ? drawEvent(this.commented.event) : nothing, this.list.element, this.bar.element];
  }

  /** A first page that was asked for before he wrote doesn't know his words. */
  private addSent(page: (EventPointComment | null)[] | null) {
    const known = new Set(page?.map((comment) => comment?.commentId));
    return [...this.sent.filter(({ commentId }) => !known.has(commentId)), ...(page ?? [])];
  }

  private send(content: string) {
    const { user } = MySession;
    if (!user) return MessageDialog.alert("请先登录", () => this.goTo(new UserPlace("SetupLoginView")));
    if (!content.trim()) return MessageDialog.alert("评论不可为空");
    const time = new Date();
    const userId = String(user.userId);
    const words = [this.eventId, userId, content].join();
    const commentId = unanswered.get(words) ?? `${this.eventId}_${userId}_${time.getTime()}`;
    const comment = EventPointComment.of({ commentId, content, time, userId, phoneNo: user.phoneNo });
    unanswered.set(words, commentId);
    const callback = this.bar.callback<EventPointComment | null>((stored) => {
      unanswered.delete(words);
      if (stored) {
        this.sent.unshift(stored);
        this.list.rows = [stored, ...this.list.rows.filter((row) => row?.commentId !== stored.commentId)];
        this.list.showNewest();
        return Toast.show("吐槽成功", 2000);
      }
      // He may want to say it in other words
      if (!this.bar.getText()) this.bar.setText(content);
      Toast.show("吐槽内容含敏感词汇，根据有关法律法规将不予显示", 2000);
    });
    MyRPC.getUserRemoteService().saveXclkComment(comment, callback);
  }
}

const sort = (comments: readonly (EventPointComment | null)[]) =>
  comments.filter((comment) => comment !== null).sort((one, other) => Number(other.time) - Number(one.time));

function drawEvent(event: RoadEvent) {
  const { eventName, eventContent, startTime } = event;
  const icon = kindOf(event)?.icon;
  return html`
    <div class="tucao_event">
      ${icon ? html`<img src=${picture(icon)} width="40" height="40" alt=${kindOf(event)?.name} />` : nothing}
      <div><b>${eventName}</b>${eventContent}<br />${startTime ? DateUtil.format("MM月dd日HH:mm", startTime) : nothing}</div>
    </div>`;
}

function drawComment({ content, phoneNo, time, userId }: EventPointComment) {
  const isOwn = userId === String(MySession.user?.userId);
  // The server has masked it already; then nothing changes
  const number = phoneNo?.trim() ? `${phoneNo.slice(0, 3)}****${phoneNo.slice(-4)}` : "";
  return html`
    <div class="tucao">
      <span class="tucao_writer">${portrait(isOwn)}${number}</span>
      <span class="boxflex1">${content}<time>${time ? DateUtil.format("yyyy-MM-dd HH:mm", time) : nothing}</time></span>
    </div>`;
}
