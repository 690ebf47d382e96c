import { html } from "lit-html";
import type { MyRoadLineInfo } from "../../shared/model/cb/MyRoadLineInfo";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { LocationPlace, UserPlace } from "../core/places";
import { answerOf } from "../core/rpc/answerOf";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { deletableRow } from "../core/ui/deletableRow";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import * as DateUtil from "../core/util/DateUtil";
import { findStreet } from "./driveCalls";
import { endsOf, isListed, leftDrives, lengthText, newestFirst, openedDrive, startOf } from "./drives";
import "./routeRecording"; // A drive that still waits on this phone goes to the server now

/** The drives that the user has recorded: the newest at once, all others when he looks further. */
export class SetupMyRoadLineView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupRoadLineDetailView"] as const;
  private readonly left = leftDrives.take();
  /** They come while the newest are shown already. */
  private all = this.left?.all;
  private coming: Promise<void> | undefined;
  /** What was deleted while they were on their way. */
  private readonly deleted = new Set<string | null>();
  private readonly list = new PagedList<MyRoadLineInfo>(this, {
    load: (offset, answer) => (offset ? this.giveOthers(answer) : this.giveNewest(answer)),
    hasMore: (count) => !this.all || this.all.length > count,
    idOf: ({ lineId }) => lineId,
    draw: (drives, inSteps) => html`
      <div class="ui-group">
        ${inSteps(newestFirst(drives)).map((drive) =>
          deletableRow(drive.lineId, this.row(drive), () => this.remove(drive)),
        )}
      </div>`,
    emptyText: "您还没记录过路线数据！",
    endText: "没有更多的路线!",
    failureText: "网络不给力，请稍后再试!",
    left: this.left?.list,
  });

  protected override getTitle() {
    return "我的路线";
  }

  override init() {
    this.leadBackTo(new LocationPlace("SetupRoadSpeedView"));
    this.list.start();
    if (this.left && !this.all) this.askForAll();
  }

  protected override content() {
    return this.list.element;
  }

  private row(drive: MyRoadLineInfo) {
    const { startStreet, endStreet } = drive;
    return html`
      <button type="button" class="ui-row" @click=${() => this.open(drive)}>
        <span class="ui-oneline">
          ${startStreet ?? ""}--${endStreet ?? ""}
          <span class="ui-sub">${DateUtil.format("yyyy-MM-dd HH:mm", startOf(drive) ?? new Date())}</span>
        </span>
        <span class="ui-row_value">${lengthText(drive)}</span><i class="icon_arrow"></i>
      </button>`;
  }

  private open(drive: MyRoadLineInfo) {
    UsageStats.trackEvent("行车路况", "onclick", "行车路况-我的路线详情");
    leftDrives.put({ list: this.list.leave(), all: this.all });
    openedDrive.put({ drive });
    this.goTo(new LocationPlace("SetupRoadLineDetailView"));
  }

  private giveNewest(answer: AsyncCallback<readonly MyRoadLineInfo[]>) {
    this.all = undefined;
    const take = (drives: (MyRoadLineInfo | null)[] | null) => {
      this.askForAll();
      const newest = this.choose(drives);
      // All of them can be too short for the list, and older ones not
      if (drives?.length && !newest.length) this.giveOthers(answer);
      else this.give(newest, answer);
    };
    const onFailure = (failure: unknown) => answer.onFailure(failure);
    MyRPC.getRoadRemoteService().getMyRoadLineInfo(String(MySession.getUserId()), new MyAsyncCallback(take, onFailure));
  }

  private askForAll() {
    const ask = async () => {
      const { getMyAllRoadLineInfo } = MyRPC.getRoadRemoteService();
      const drives = await answerOf(getMyAllRoadLineInfo, String(MySession.getUserId()));
      this.coming = undefined;
      if (drives === undefined) return;
      this.all = this.choose(drives);
      this.list.update();
    };
    this.coming ??= ask();
    return this.coming;
  }

  private async giveOthers(answer: AsyncCallback<readonly MyRoadLineInfo[]>) {
    if (!this.all) await this.askForAll();
    if (this.all) this.give(this.others(), answer);
    else answer.onFailure(new Error("The older drives have not come"));
  }

  private give(drives: readonly MyRoadLineInfo[], answer: AsyncCallback<readonly MyRoadLineInfo[]>) {
    for (const drive of drives) this.complete(drive);
    answer.onSuccess(drives);
  }

  private choose(drives: readonly (MyRoadLineInfo | null)[] | null) {
    const known = (drives ?? []).filter((drive) => drive !== null);
    return known.filter((drive) => isListed(drive) && !this.deleted.has(drive.lineId));
  }

  /** All that the list doesn't show yet. */
  private others() {
    const shown = new Set(this.list.rows.map(({ lineId }) => lineId));
    return (this.all ?? []).filter(({ lineId }) => !shown.has(lineId));
  }

  /** Ends on the server what has no end there, and looks up the streets that nobody knows yet. */
  private complete(drive: MyRoadLineInfo) {
    if (!drive.endTime) {
      drive.endTime = endsOf(drive)?.last.timestamp ?? null;
      this.modify(drive, null, null);
    }
    if (!drive.startStreet || !drive.endStreet) this.findStreets(drive);
  }

  private async findStreets(drive: MyRoadLineInfo) {
    const { first, last } = endsOf(drive) ?? {};
    if (!drive.startStreet) {
      drive.startStreet = await findStreet(first);
      // Without any street the call would end the drive
      if (drive.startStreet) this.modify(drive, drive.startStreet, null);
      this.list.update();
    }
    if (!drive.endStreet) {
      drive.endStreet = await findStreet(last);
      if (drive.endStreet) this.modify(drive, null, drive.endStreet);
      this.list.update();
    }
  }

  private modify({ lineId }: MyRoadLineInfo, startStreet: string | null, endStreet: string | null) {
    const answer = new MyAsyncCallbackWithoutMessage();
    MyRPC.getRoadRemoteService().modifyMyRoadLine(lineId, startStreet, endStreet, answer);
  }

  private remove({ lineId }: MyRoadLineInfo) {
    const forget = () => {
      this.deleted.add(lineId);
      const isOther = (drive: MyRoadLineInfo) => drive.lineId !== lineId;
      this.all = this.all?.filter(isOther);
      this.list.rows = this.list.rows.filter(isOther);
      this.list.update();
      this.list.start();
      leftDrives.take(); // who has opened another one meanwhile comes back to a new list
    };
    MessageDialog.progress("正在删除记录");
    const userId = String(MySession.getUserId());
    MyRPC.getRoadRemoteService().DelRoadLineInfo(lineId, userId, new MyAsyncCallback(forget));
  }
}
