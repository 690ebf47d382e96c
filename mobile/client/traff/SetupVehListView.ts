import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import { onLongPress } from "../../../platform/kit/onLongPress";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as MySession from "../core/MySession";
import { HomePlace, TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { deletableRow } from "../core/ui/deletableRow";
import { OwnList } from "../core/ui/OwnList";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { picture } from "../resources/picture";
import { addsVehicle, listVehicle } from "./listed";
import { deleteVehicle, groupVehicles, requestOf } from "./savedVehicles";
import { vehicleResult } from "./vehicleResult";
import { loadTraffSummary } from "./vehicleSummary";

/** The vehicles that the user has saved, each with what its last query has found. A tap asks anew. */
export class SetupVehListView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupSurveilListView", "SetupAddVehView"] as const;
  private readonly summaries = new Map(loadTraffSummary()?.summarys.map((summary) => [summary.hphm, summary]));
  private list: OwnList<"vehicles"> | undefined;

  protected override getTitle() {
    return "交通违法";
  }

  override init() {
    this.leadBackTo(new HomePlace("SetupHomeView"));
    this.setRightTextButton("添加车辆", () => this.add());
    this.list = new OwnList(this, "vehicles");
    onLongPress(this.element, ".ui-swipe", (row) => {
      this.close();
      row.scrollTo({ left: row.scrollWidth, behavior: "smooth" });
    });
  }

  /** Hides the buttons for deleting. */
  private close() {
    for (const row of this.element.querySelectorAll(".ui-swipe")) row.scrollTo({ left: 0, behavior: "smooth" });
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad" @scroll=${() => this.close()}>${this.list?.draw((vehicles) => this.rows(vehicles))}</div>`;
  }

  private rows(vehicles: readonly UUserVehicleInfo[]) {
    if (!vehicles.length) return noDataPanel("暂未有相关信息");
    const { own, followed } = groupVehicles(vehicles);
    return html`
      <div class="ui-group">${own.map((vehicle) => this.row(vehicle, true))}${followed.map((vehicle) => this.row(vehicle))}</div>`;
  }

  private row(vehicle: UUserVehicleInfo, isOwn = false) {
    const { hphm, registerDate, id } = vehicle;
    const summary = this.summaries.get(hphm);
    const remove = () => {
      count("jtwfDelete");
      deleteVehicle(id);
    };
    return deletableRow(
      id,
      html`
        <button type="button" class="ui-row" @click=${() => this.open(vehicle)}>
          <img src=${picture("images/user/car.png")} width="35" height="35" alt="" />
          <span class="boxflex1">
            ${summary ? vehicleResult(summary, "未处理共") : html`<span class="car_line"><span>${hphm}</span><span>未查询</span></span>`}
            <span class="ui-sub">注册日期 : ${registerDate?.slice(0, 10)}</span>
          </span>
          ${isOwn ? html`<img src=${picture("images/user/licence.png")} width="24" height="24" alt="我的车" />` : nothing}
          <i class="icon_arrow"></i>
        </button>`,
      remove,
    );
  }

  private open(vehicle: UUserVehicleInfo) {
    count("jtwfChk");
    listVehicle(requestOf(vehicle));
  }

  private add() {
    count("jtwfAdd");
    addsVehicle.put(true);
    this.goTo(new TraffPlace("SetupAddVehView"));
  }
}

const count = (what: string) => UsageStats.trackEvent("交通违法", "onclick", what);
