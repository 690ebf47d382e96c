import { html } from "lit-html";
import { PanelType } from "../../shared/_enum/PanelType";
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { vehicleStep } from "../user/loginGate";
import { sumUp } from "./sumUp";
import { isJsz, leftViolations, panelType, pastViolations } from "./violationQuery";

interface Group {
  kind: string;
  violations: WfxwDetailInfo[];
}

/** The settled violations of the user's current vehicle, by their kind. */
export class SetupViolationsHistoryView extends PhoneView {
  private readonly vehicle = MySession.user?.currentVehicle;
  override readonly instead = this.vehicle
    ? undefined
    : MySession.user
      ? vehicleStep(MySession.user)
      : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupQueryViolationsView"] as const;
  private readonly list = new PagedList<Group>(this, {
    pageSize: Number.POSITIVE_INFINITY,
    load: (_, answer) => this.load(answer),
    idOf: ({ kind }) => kind,
    draw: (groups) => html`<div class="ui-group">${groups.map((group) => this.row(group))}</div>`,
    emptyText: "没有查询到历史违法数据!",
    endText: "",
  });

  protected override getTitle() {
    return ["历史违法", this.vehicle?.hphm ?? ""] as const;
  }

  override init() {
    this.backButton.text = "车辆违法";
    this.leadBackTo(new TraffPlace("SetupClwzServiceView"));
    this.list.start();
  }

  private load(answer: AsyncCallback<readonly Group[]>) {
    const { hphm = null, hpzl = null, registerDate } = this.vehicle ?? {};
    MyRPC.getAnalyseRemoteService().queryWfxwDetailByHphm(null, hphm, hpzl, registerDate?.slice(0, 10) ?? null, {
      onSuccess: (found) =>
        answer.onSuccess(
          [...(found ?? [])].map(([kind, violations]) => ({ kind: kind ?? "", violations: violations ?? [] })),
        ),
      onFailure: (failure) =>
        answer.onFailure(MyPhoneHandlerManager.isOnline ? new WebTransException(null, "查询失败") : failure),
    });
  }

  protected override content() {
    return this.list.element;
  }

  private row({ kind, violations }: Group) {
    const { points } = sumUp(violations);
    return html`
      <button type="button" class="ui-row" @click=${() => this.open(violations)}>
        <span class="boxflex1">${kind}</span>
        <span class="ui-row_value">${violations.length}次&nbsp;&nbsp;&nbsp;共扣${points}分</span><i class="icon_arrow"></i>
      </button>`;
  }

  private open(violations: WfxwDetailInfo[]) {
    UsageStats.trackEvent("车辆违章", "点击", "车辆违章-历史违章-历史违章明细");
    pastViolations.put(violations);
    panelType.put(PanelType.违章历史);
    isJsz.put(false);
    leftViolations.take();
    this.goTo(new TraffPlace("SetupQueryViolationsView"));
  }
}
