import "../resources/kit/pay.css";
import { html, nothing } from "lit-html";
import { PanelType } from "../../shared/_enum/PanelType";
import { JszRequest } from "../../shared/model/JszRequest";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { formatFenAsWholeYuan } from "../../shared/money";
import { vehicleStep } from "../core/loginGate";
import { MyAsyncCallback, MyAsyncCallbackWithoutMessage, reportFailureUnlessOffline } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HelpPlace, TraffPlace, UserPlace } from "../core/places";
import type { AsyncCallback } from "../core/rpc/RemoteServiceStub";
import * as UsageStats from "../core/UsageStats";
import { type ListOptions, PagedList } from "../core/ui/PagedList";
import { PhoneView } from "../core/ui/PhoneView";
import { isBlank, isNotBlank } from "../core/util/FieldCheck";
import { askForLicence } from "./askForLicence";
import { canHandle } from "./canHandle";
import { handledViolation } from "./handledViolation";
import { photographed } from "./scenePhoto";
import { sumUp } from "./sumUp";
import { violationCard } from "./violationCard";
import { violationRows, violationSums } from "./violationDetails";
import { violationPlace } from "./violationPlace";
import { leftViolations, otherCar, panelType, pastViolations, type ViolationList } from "./violationQuery";
import { findOfLicence, findOfVehicle, fromPast } from "./violationSources";

/** The violations of a vehicle or of the user's driving licence, to be handled; or those of one kind that are settled. */
export class SetupQueryViolationsView extends PhoneView {
  private readonly type = panelType.get() ?? PanelType.车辆违章;
  private readonly isJsz = this.type === PanelType.驾驶证违章;
  private readonly past = this.type === PanelType.违章历史 ? (pastViolations.get() ?? []) : undefined;
  override readonly instead = this.findPlaceInstead();
  protected override readonly next = ["SetupViolationsPayView", "SetupSurveilPhotoView", "SetupWfdzView"] as const;
  private readonly left = leftViolations.take();
  private readonly known: ViolationList = this.left?.list ?? {
    opened: new Set(),
    isThere: false,
    driver: null,
    cllx: "",
    explanation: "",
  };
  private readonly options: ListOptions<TraffRecord> = {
    pageSize: Number.POSITIVE_INFINITY,
    load: (_, answer) => this.load(answer),
    idOf: (violation) => violation,
    draw: (violations, inSteps) => [
      this.past && this.explanation(),
      inSteps(violations).map((violation) => this.card(violation)),
    ],
    endText: "",
    left: this.left?.rows,
  };
  private readonly list = new PagedList(this, this.options);

  private findPlaceInstead() {
    const { user } = MySession;
    if (!user) return new UserPlace("SetupLoginView");
    if (this.past?.length === 0) return new TraffPlace("SetupViolationsHistoryView");
    if (this.isJsz || this.past || otherCar.get()) return;
    return user.currentVehicle ? undefined : vehicleStep(user);
  }

  protected override getTitle() {
    if (this.isJsz) return "违法查询";
    const ownPlate = MySession.user?.currentVehicle?.hphm ?? "";
    if (this.past) return ["历史违法明细", this.past[0]?.hphm ?? ownPlate] as const;
    return ["违法查询", otherCar.get()?.request.hphm ?? ownPlate] as const;
  }

  override init() {
    const back = this.isJsz ? "SetupJszServiceView" : "SetupClwzServiceView";
    this.leadBackTo(new TraffPlace(this.past ? "SetupViolationsHistoryView" : back));
    if (this.type === PanelType.车辆违章)
      this.setRightTextButton("其它车辆", () => this.open("SetupQueryOtherCarView"));
    if (this.left) return;
    if (this.isJsz && isBlank(MySession.user?.jszh)) askForLicence(this);
    else this.list.start();
  }

  private load(answer: AsyncCallback<readonly TraffRecord[]>) {
    if (this.past) {
      this.askExplanation(this.past[0]?.lbmc ?? null);
      return this.take(this.past.map(fromPast), answer);
    }
    if (this.isJsz) this.askDriver();
    const find = this.isJsz ? findOfLicence : findOfVehicle;
    find({
      onSuccess: ({ violations, cllx, emptyText }) => {
        this.known.cllx = cllx ?? "";
        if (emptyText) this.options.emptyText = emptyText;
        this.take(violations, answer);
      },
      onFailure: (failure) => answer.onFailure(failure),
    });
  }

  /** The first one is open. */
  private take(violations: readonly TraffRecord[], answer: AsyncCallback<readonly TraffRecord[]>) {
    this.known.opened = new Set(violations.slice(0, 1));
    this.known.driver ??= violations[0]?.dsr ?? null;
    this.known.isThere = true;
    answer.onSuccess(violations);
    this.update();
  }

  private askDriver() {
    const { jszh = null, dabh = null } = MySession.user ?? {};
    const show = new MyAsyncCallback<{ xm: string | null } | null>((licence) => {
      this.known.driver = licence?.xm ?? this.known.driver;
      this.update();
    }, reportFailureUnlessOffline);
    MyRPC.getTraffRemoteService().queryJsz(JszRequest.of({ jszh, dabh, jszType: "me" }), show);
  }

  private askExplanation(kind: string | null) {
    const show = new MyAsyncCallbackWithoutMessage<Map<string | null, string | null>[] | null>((rows) => {
      this.known.explanation = rows?.[0]?.get("explanation") ?? "";
      this.list.update();
    });
    MyRPC.getAnalyseRemoteService().queryWfxwExplanation(null, kind, show);
  }

  protected override content() {
    return html`${this.past ? nothing : this.summary()}${this.list.element}`;
  }

  private summary() {
    const { isThere, driver } = this.known;
    const { rows } = this.list;
    const { points, fines, lateFees } = sumUp(rows);
    const cell = (name: string, value: unknown) =>
      html`<div><span>${(isThere && value) || "--"}</span><span>${name}</span></div>`;
    return html`
      <div class="wzcx_topPanel">
        ${this.isJsz ? cell("姓名", driver) : nothing}
        ${cell("未处理违法", html`${rows.length}<small>笔</small>`)}
        ${this.isJsz ? nothing : cell("总扣分", html`${points}<small>分</small>`)}
        ${cell("总金额", html`${formatFenAsWholeYuan(fines + lateFees)}<small>元</small>`)}
      </div>`;
  }

  private explanation() {
    const { explanation } = this.known;
    return html`
      <section class="ui-card">
        <h2 class="ui-cardtitle">${this.past?.[0]?.lbmc}</h2>
        ${explanation && html`<p class="wzcx_detailPanel_msg">${explanation}</p>`}
      </section>`;
  }

  private card(violation: TraffRecord) {
    const isOpen = this.known.opened.has(violation);
    const isPunished = violation.wflx === WflxEnum.已处罚的违法事实.code || isNotBlank(violation.jdsbh);
    const isDecided = !this.past && (this.isJsz || isPunished);
    const time = (violation.wfsj ?? "").slice(2, 16);
    return violationCard(
      violationSums(violation, isDecided, time, this.past && violation.fkje),
      violationRows(violation, isDecided, isOpen ? "open" : "closed"),
      { opening: { isOpen, toggle: () => this.toggle(violation) }, buttons: () => this.buttons(violation) },
    );
  }

  private toggle(violation: TraffRecord) {
    const { opened } = this.known;
    if (!opened.delete(violation)) opened.add(violation);
    this.list.update();
  }

  private buttons(violation: TraffRecord) {
    return html`
      <button type="button" @click=${() => this.showPlace(violation)}>违法位置</button>
      ${
        this.isJsz || isNotBlank(violation.jdsbh)
          ? nothing
          : html`<button type="button" @click=${() => this.showPhoto(violation)}>现场照片</button>`
      }
      ${this.past ? nothing : html`<div>${canHandle(violation) ? this.handleButton(violation) : this.noHandling()}</div>`}`;
  }

  private handleButton(violation: TraffRecord) {
    return html`
      <button type="button" class="wzcx_detailPanel_bottomButton ui-touch" @click=${() => this.handle(violation)}>办理</button>`;
  }

  private noHandling() {
    return html`
      <button type="button" class="wzcx_detailPanel_bottomButtonDisable" disabled>办理</button>
      <button type="button" class="wzcx_detailBottom_cannot" @click=${() => this.open("SetupKnowSearchView")}>不支持办理？</button>`;
  }

  private showPlace(violation: TraffRecord) {
    this.track(this.isJsz ? "违法位置" : "违章位置");
    violationPlace.put({ violation, isJsz: this.isJsz, isPast: this.past !== undefined });
    this.open("SetupWfdzView");
  }

  private showPhoto({ xh }: TraffRecord) {
    this.track("现场照片");
    photographed.put(xh ?? "");
    this.open("SetupSurveilPhotoView");
  }

  /** The list isn't kept: by the time the user is back, the violation may be paid. */
  private handle(violation: TraffRecord) {
    this.track("办理");
    if (!this.checkOnline()) return;
    const { isJsz } = this;
    handledViolation.put({ violation, isJsz, isOtherCar: otherCar.get() !== undefined, cllx: this.known.cllx });
    this.goTo(new TraffPlace("SetupViolationsPayView"));
  }

  /** Leads to something that the user looks at, and from which he comes back to the list as it is. */
  private open(view: "SetupWfdzView" | "SetupSurveilPhotoView" | "SetupQueryOtherCarView" | "SetupKnowSearchView") {
    if (this.known.isThere) leftViolations.put({ rows: this.list.leave(), list: this.known });
    this.goTo(view === "SetupKnowSearchView" ? new HelpPlace(view) : new TraffPlace(view));
  }

  private track(button: string) {
    const service = this.isJsz ? "驾驶证" : "车辆违章";
    const way = otherCar.get() && !this.isJsz ? "违法列表-其他车辆-违法列表" : "违法列表";
    UsageStats.trackEvent(service, "点击", `${service}-${way}-${button}`);
  }
}
