import "./advise.css";
import { html, nothing } from "lit-html";
import { repeat } from "lit-html/directives/repeat.js";
import { onLongPress } from "../../../platform/kit/onLongPress";
import { SimpleEvent } from "../../../sdk/SimpleEvent";
import { bindToScreen } from "../../../sdk/screenBound";
import { RemindEnum } from "../../shared/_enum/RemindEnum";
import type { AdviseComment } from "../../shared/model/AdviseComment";
import { ReadStatus } from "../../shared/model/ReadStatus";
import type { UadviseComment } from "../../shared/model/UadviseComment";
import type { UPushMessage } from "../../shared/model/UPushMessage";
import { WebTransException } from "../../shared/wire/WebTransException";
import { orgName } from "../core/MobileConstants";
import {
  getFailureMessage,
  MyAsyncCallback,
  MyAsyncCallbackWithoutMessage,
  tellIfNotLoggedIn,
} from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { isAdviseReply } from "../core/PushMsgUtil";
import { UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import { dropUnsent, findArrived, loadUnsent, sendAdvice } from "../core/sendAdvice";
import { InputAndBtn } from "../core/ui/InputAndBtn";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { ownRow, replyRow } from "../core/ui/serviceCons/timeLine";
import * as Toast from "../core/ui/Toast";
import * as DateUtil from "../core/util/DateUtil";
import { picture } from "../resources/picture";
import { maxLength, prompt } from "./advise";

/** No service in particular. */
const general = null;
const pageSize = 6;

type Message = UadviseComment | AdviseComment;

/** What became of a message; by then its user may be on a new page of these. */
const sendingEnd = new SimpleEvent<"sent" | "failed">();

const isOwn = (message: Message): message is UadviseComment => "adviseText" in message;

const timeOf = (message: Message) => (isOwn(message) ? message.adviseTime : message.operatTime);
const idOf = (message: Message) => (isOwn(message) ? `sent ${message.adviseId}` : `reply ${message.commentId}`);
const inTime = (messages: readonly Message[]) =>
  messages.toSorted((one, other) => Number(timeOf(one)) - Number(timeOf(other)));

/** What the user and the traffic police write to each other. What didn't go out stays below, and can be sent again. */
export class SetupAdviseView2 extends PhoneView {
  /** All messages and replies, oldest first. */
  private thread: readonly Message[] = [];
  /** Counts what the user has sent and deleted. */
  private changes = 0;
  /** The message whose delete button shows. */
  private pressed: string | undefined;
  private readonly bar = new InputAndBtn({ placeholder: prompt, maxLength, onSend: (text) => this.send(text) });
  private readonly list = new PagedList<Message>(this, {
    pageSize,
    growsUp: true,
    load: (offset, answer) => (offset ? answer.onSuccess(this.pageFrom(offset)) : this.load(answer)),
    hasMore: (count) => count < this.thread.length,
    idOf,
    draw: (messages) => repeat(messages, idOf, (message) => this.row(message)),
    tellsOfLogin: true,
    empty: () => nothing,
    below: () => loadUnsent(general).map((message) => this.row(message, true)),
    moreText: "下拉加载更多历史消息",
    endText: "",
  });

  protected override getTitle() {
    return "意见反馈";
  }

  override init() {
    if (!MySession.user) return this.askForLogin("登录超时,请重新登录...");
    const { bar, list, element } = this;
    bar.element.classList.add("advise_input");
    bar.element.addEventListener("input", () => MySession.keepDraft(general, bar.getText()));
    this.showDraft();
    list.start();
    list.element.addEventListener("touchmove", () => bar.element.querySelector("input")?.blur(), { passive: true });
    onLongPress(element, ".advise_row > div", (part) => this.press(part.parentElement?.dataset.id));
    element.addEventListener("pointerdown", ({ target }) => {
      if (this.pressed && !(target as Element).closest(".advise_delete")) this.press(undefined);
    });
    const take = (end: "sent" | "failed") => {
      this.showDraft();
      if (end === "failed") return list.showNewest();
      this.changes++;
      list.load();
    };
    this.own(sendingEnd.on(take));
  }

  protected override content() {
    return html`${this.list.element}${this.bar.element}`;
  }

  private row(message: Message, isUnsent = false) {
    const id = idOf(message);
    const time = timeOf(message);
    const text = isOwn(message) ? message.adviseText : message.commentText;
    const content = html`${text}<time class="advise_time">${time && DateUtil.format("yyyy-MM-dd HH:mm:ss", time)}</time>`;
    const remove = html`
      <button type="button" class="advise_delete ${id === this.pressed ? "advise_delete_shown" : ""}"
        aria-label="删除：${text}" @click=${() => this.delete(message, isUnsent)}>删除</button>`;
    const again = html`
      <button type="button" class="advise_again ui-touch" aria-label="重新发送" @click=${() => this.sendAgain(message as UadviseComment)}>
        <img src=${picture("images/user/tishi.png")} width="20" height="20" alt="" />
      </button>`;
    return html`
      <div class="advise_row" data-id=${id}>
        ${isOwn(message) ? ownRow(content, isUnsent ? again : nothing) : replyRow(content)}${remove}
      </div>`;
  }

  private pageFrom(offset: number) {
    return this.thread.toReversed().slice(offset, offset + pageSize);
  }

  private load(answer: AsyncCallback<readonly Message[]>) {
    const { changes } = this;
    const fail = (failure: unknown) => answer.onFailure(failure);
    const take = (messages: readonly Message[]) => {
      // They can be from before the last change
      if (changes !== this.changes) return this.load(answer);
      this.thread = inTime(messages.filter(({ showStatus }) => showStatus !== 0));
      answer.onSuccess(this.pageFrom(0));
      if (messages.length) this.readNotices();
    };
    const service = MyRPC.getUserRemoteService();
    const takeSent = (sent: UadviseComment[] | null) => {
      if (!sent?.length) return take([]);
      const takeReplies = (replies: AdviseComment[] | null) => take([...sent, ...(replies ?? [])]);
      const takeArrived = (arrived: UadviseComment[]) => {
        this.dropArrived(arrived);
        service.getComments(sent, orgName, new MyAsyncCallback(takeReplies, fail));
      };
      findArrived(loadUnsent(general), sent, bindToScreen(takeArrived));
    };
    service.getUadviseComments(orgName, new MyAsyncCallback(takeSent, fail));
  }

  /** What has arrived after all is neither unsent nor a draft. */
  private dropArrived(arrived: UadviseComment[]) {
    if (!arrived.length) return;
    for (const { adviseText } of arrived) {
      dropUnsent(adviseText, general);
      MySession.dropDraft(general, adviseText);
    }
    this.showDraft();
  }

  /** The replies stand there now. Those in a service are announced by notices of their own, which stay new. */
  private readNotices() {
    const isOfService = ({ groupId }: UPushMessage) => RemindEnum.values.some(({ pushGroup }) => pushGroup === groupId);
    const take = (unread: UPushMessage[] | null) => {
      const notices = [...(unread ?? []), ...MySession.unreadReplyMsgs].filter(
        (message) => isAdviseReply(message) && !isOfService(message),
      );
      if (notices.length) MySession.markMessagesRead(notices, new MyAsyncCallbackWithoutMessage());
    };
    const answer = new MyAsyncCallbackWithoutMessage(take);
    MyRPC.getUserRemoteService().getPushMessage(0, 0, ReadStatus.未读, -1, answer);
  }

  /** Where the phone keeps none, what he has typed stays. */
  private showDraft() {
    this.bar.setText(MySession.loadDraft(general) ?? this.bar.getText());
  }

  private send(text: string) {
    const { bar } = this;
    if (!MySession.user) return MessageDialog.confirm("登录超时，请重新登录", () => this.goToLogin());
    if (!text.trim()) return MessageDialog.alert("内容不能为空，请填写后提交...", () => bar.focus());
    MessageDialog.progress("发送中...");
    const take = () => {
      MySession.dropDraft(general, text);
      this.thank();
    };
    const fail = (failure: unknown) => {
      // It stands among the unsent now
      MySession.dropDraft(general, text);
      sendingEnd.fire("failed");
      tellIfNotLoggedIn(failure);
    };
    sendAdvice(text, general, bar.callback(take, fail));
  }

  private sendAgain({ adviseText }: UadviseComment) {
    MessageDialog.confirm("确定重新发送？", () => {
      MessageDialog.progress("发送中...");
      const fail = (failure: unknown) => {
        this.list.update();
        tellFailure(failure, "发送失败,请重试...");
      };
      sendAdvice(adviseText ?? "", general, new MyAsyncCallback(() => this.thank(), fail));
    });
  }

  private thank() {
    sendingEnd.fire("sent");
    Toast.show("发送成功,感谢您的意见反馈...", 3000);
  }

  private press(id: string | undefined) {
    this.pressed = id;
    this.list.update();
  }

  private delete(message: Message, isUnsent: boolean) {
    this.press(undefined);
    if (!MySession.user) return this.askForLogin("登录超时,请重新登录...");
    MessageDialog.confirm("确定要删除该条信息？", () => {
      if (isUnsent) {
        dropUnsent((message as UadviseComment).adviseText, general);
        this.list.update();
        return Toast.show("删除成功...", 3000);
      }
      const fail = (failure: unknown) => tellFailure(failure, getFailureMessage(failure));
      const answer = new MyAsyncCallback(() => this.drop(message), fail);
      MessageDialog.progress("正在删除...");
      if (isOwn(message)) MyRPC.getUserRemoteService().delAdvise(message.adviseId, answer);
      else MyRPC.getUserRemoteService().delComment(message.commentId, answer);
    });
  }

  private drop(deleted: Message) {
    const { list } = this;
    this.changes++;
    const isOther = (message: Message) => idOf(message) !== idOf(deleted);
    this.thread = this.thread.filter(isOther);
    list.rows = list.rows.filter(isOther);
    if (!list.rows.length) list.rows = this.pageFrom(0);
    list.update();
    MessageDialog.alert("删除成功！");
  }

  private askForLogin(message: string) {
    MessageDialog.alert(message, () => this.goToLogin());
  }

  private goToLogin() {
    this.goTo(new UserPlace("SetupLoginView"));
  }
}

function tellFailure(failure: unknown, refusal: string) {
  if (tellIfNotLoggedIn(failure)) return;
  MessageDialog.alert(failure instanceof WebTransException ? refusal : "你的网络好像有点问题,请重试!");
}
