import "pictures/remind.css";
import { ReadStatus } from "../../shared/model/ReadStatus";
import * as LoginEvent from "../core/LoginEvent";
import * as MySession from "../core/MySession";
import { HomePlace, UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { cleanHtml } from "../core/ui/cleanHtml";
import { NoticeWidget } from "../core/ui/NoticeWidget";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { SelectWidgetList } from "../core/ui/SelectWidgetList";
import { timeLabel } from "../core/ui/serviceCons/timeLine";
import { toDate } from "../core/util/serverTimes";
import { bringNew, changed, fetchReminders, findGroups, openedGroup, type ReminderGroup } from "./reminders";

const icons: Record<number, string> = { 2: "btn-jtwfcx", 4: "btn-jszywbl", 5: "remind-car", 6: "remind-other" };

/** By title, how the statistics call a group. */
const labels: Record<string, string> = {
  交通违法: "remindIllegal",
  驾驶证: "remindPassport",
  机动车: "remindCar",
  其他: "remindOther",
};

/** The reminders of all services, by group: how many are unread, and the newest. */
export class SetupRemindView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupRemindDetailView"] as const;
  private readonly tiles = new SelectWidgetList();
  private readonly notice = new NoticeWidget();
  private readonly list = new PagedList<ReminderGroup>(this, {
    pageSize: Number.POSITIVE_INFINITY,
    load: (_, answer) => this.load(answer),
    refresh: () => this.refresh(),
    idOf: ({ id }) => id,
    draw: (groups) => {
      this.tiles.show(groups.map((group) => this.tile(group)));
      return this.tiles.element;
    },
    emptyText: "暂无信息，请稍后刷新",
    endText: "",
  });

  protected override getTitle() {
    return "提醒";
  }

  override init() {
    this.list.start();
    this.own(changed.on(() => this.showGroups()));
    this.own(LoginEvent.on(() => this.showGroups()));
  }

  protected override content() {
    return [this.list.element, this.notice.element];
  }

  private showGroups() {
    this.list.rows = findGroups();
    this.list.update();
  }

  private load(answer: AsyncCallback<readonly ReminderGroup[]>) {
    if (MySession.user?.unreadPushMessages) return answer.onSuccess(findGroups());
    // The account has come without them
    fetchReminders(
      { state: ReadStatus.全部消息 },
      { onSuccess: () => answer.onSuccess(findGroups()), onFailure: (failure) => answer.onFailure(failure) },
    );
  }

  private refresh() {
    UsageStats.trackEvent("提醒", "down", "remindListSlide");
    return bringNew((added) => {
      this.notice.showNewCount(added, new Date());
      this.showGroups();
    });
  }

  private tile({ id, name, newest, unread }: ReminderGroup) {
    return {
      icon: icons[id] ?? "remind-any",
      title: name,
      subtitle: cleanHtml(newest.previewTemplate),
      badge: unread,
      time: timeLabel(toDate(newest.pushTime)),
      onTap: () => {
        const label = labels[name];
        if (label) UsageStats.trackEvent("提醒", "onclick", label);
        openedGroup.put(id);
        this.goTo(new HomePlace("SetupRemindDetailView"));
      },
    };
  }
}
