import { html } from "lit-html";
import { repeat } from "lit-html/directives/repeat.js";
import { ReadStatus } from "../../shared/model/ReadStatus";
import type { UPushMessage } from "../../shared/model/UPushMessage";
import * as LoginEvent from "../core/LoginEvent";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MySession from "../core/MySession";
import { HomePlace, UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { singleMsg } from "../core/ui/singleMsg";
import * as DateUtil from "../core/util/DateUtil";
import {
  bringNew,
  deleteReminder,
  fetchReminders,
  hasReminders,
  isUnread,
  markRead,
  openedGroup,
  remindersOf,
} from "./reminders";

/** How many older reminders come with each pull. */
const pageSize = 5;

/** The reminders of one group, the newest at the end. Who opens them has read them. */
export class SetupRemindDetailView extends PhoneView {
  private readonly group = openedGroup.get();
  override readonly instead = this.findPlaceInstead();
  private hasEnded = false;
  /** When the reminders came. */
  private time = new Date();
  private readonly list = new PagedList<UPushMessage>(this, {
    pageSize,
    growsUp: true,
    load: (offset, answer) => this.load(offset, answer),
    hasMore: () => !this.hasEnded,
    refresh: () => this.refresh(),
    idOf: ({ pushId }) => pushId,
    draw: (reminders, inSteps) => this.draw(inSteps(reminders)),
    emptyText: "暂无更多消息!",
    endText: "暂无更多消息!",
  });

  protected override getTitle() {
    return "服务提醒";
  }

  override init() {
    this.list.start();
    this.own(MyPhoneHandlerManager.addOnlineHandler(() => markRead(this.group)));
    this.own(LoginEvent.on((loggedIn) => loggedIn && this.takeNew()));
  }

  override onLoad() {
    super.onLoad();
    markRead(this.group);
  }

  protected override content() {
    return this.list.element;
  }

  private findPlaceInstead() {
    if (!MySession.user) return new UserPlace("SetupLoginView");
    return hasReminders(this.group) ? undefined : new HomePlace("SetupRemindView");
  }

  private draw(reminders: readonly UPushMessage[]) {
    return html`
      <p class="ui-more ui-more_end">更新：${DateUtil.format("MM-dd HH:mm:ss", this.time)}</p>
      ${repeat(
        reminders,
        ({ pushId }) => pushId,
        (reminder) => singleMsg(reminder, () => this.delete(reminder)),
      )}`;
  }

  /** At first what the phone holds, then what was read long ago. */
  private load(offset: number, answer: AsyncCallback<readonly UPushMessage[] | null>) {
    const known = remindersOf(this.group);
    if (!offset && known.length) return answer.onSuccess(known);
    UsageStats.trackEvent("提醒", "上拉", "提醒-加载已读提醒");
    const start = offset - this.list.rows.filter(isUnread).length;
    fetchReminders(
      { start, count: pageSize, state: ReadStatus.已读, group: this.group },
      {
        onSuccess: (page) => {
          this.hasEnded = page.length < pageSize;
          this.time = new Date();
          answer.onSuccess(page);
        },
        onFailure: (failure) => answer.onFailure(failure),
      },
    );
  }

  /** Brings what has come since then. */
  private refresh() {
    return bringNew(() => {
      this.time = new Date();
      this.takeNew();
      this.list.showNewest();
    });
  }

  private takeNew() {
    const { list } = this;
    const shown = new Set(list.rows.map(({ pushId }) => pushId));
    list.rows = [...remindersOf(this.group).filter(({ pushId }) => !shown.has(pushId)), ...list.rows];
    list.update();
    markRead(this.group);
  }

  private delete(reminder: UPushMessage) {
    if (!this.checkOnline()) return;
    UsageStats.trackEvent("提醒", "onclick", "remindListDelete");
    MessageDialog.progress("正在删除，请稍候");
    const take = () => {
      const { list } = this;
      list.rows = list.rows.filter(({ pushId }) => pushId !== reminder.pushId);
      list.update();
      if (!list.rows.length) this.loadOlder();
    };
    deleteReminder(reminder, new MyAsyncCallback(take));
  }

  /** The last one is gone. There may be older ones; else there is nothing to stay for. */
  private async loadOlder() {
    await this.list.load();
    const goBack = () => this.goBack();
    if (this.hasEnded && !this.list.rows.length)
      MessageDialog.notice("无更多消息，返回上一层...", { ms: 2000, onClose: goBack });
  }
}
