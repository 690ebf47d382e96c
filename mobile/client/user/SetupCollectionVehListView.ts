import "../resources/kit/list.css";
import "../traff/vehicles.css";
import { html, nothing } from "lit-html";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { OwnList } from "../core/ui/OwnList";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { deleteVehicle, groupVehicles, maxVehicles } from "../traff/savedVehicles";
import { vehicleResult } from "../traff/vehicleResult";
import { loadTraffSummary } from "../traff/vehicleSummary";

type Section = "我的车" | "关注车";

/** The user's own vehicles and those that he follows, with what the last query has found for each. */
export class SetupCollectionVehListView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupAddCarView"] as const;
  private readonly summaries = new Map(loadTraffSummary()?.summarys.map((summary) => [summary.hphm, summary]));
  private list: OwnList<"vehicles"> | undefined;
  /** Where vehicles are being deleted. */
  private deleting: Section | undefined;

  protected override getTitle() {
    return "我";
  }

  override init() {
    this.leadBackTo(new UserPlace("SetupRealNameUserView"));
    this.list = new OwnList(this, "vehicles");
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad">${this.list?.draw((vehicles) => this.sections(vehicles))}</div>`;
  }

  private sections(vehicles: readonly UUserVehicleInfo[]) {
    const { own, followed } = groupVehicles(vehicles);
    const hasRoom = followed.length < maxVehicles;
    const add = html`<button type="button" @click=${() => this.add("iOthercaradd")}>添加</button>`;
    const addRow = html`
      <button type="button" class="ui-row ui-link" @click=${() => this.add("iOthercaraddbtn")}>
        <img src=${picture("images/user/add.png")} width="24" height="24" alt="" />添加收藏车辆
      </button>`;
    return html`
      ${
        own.length
          ? html`
              <h2 class="car_head">我的车${this.deleteMode("我的车", own)}</h2>
              <div class="ui-group">${own.map((vehicle) => this.row(vehicle, "我的车"))}</div>`
          : nothing
      }
      <h2 class="car_head ${own.length ? "marginTop20" : ""}">
        关注车${hasRoom ? add : nothing}${this.deleteMode("关注车", followed)}
      </h2>
      <div class="ui-group">
        ${followed.map((vehicle) => this.row(vehicle, "关注车"))}${hasRoom ? addRow : nothing}
      </div>`;
  }

  private deleteMode(section: Section, vehicles: readonly UUserVehicleInfo[]) {
    if (!vehicles.length) return nothing;
    const isOn = this.deleting === section;
    const toggle = () => {
      this.deleting = isOn ? undefined : section;
      this.update();
    };
    return html`
      <button type="button" aria-label="${isOn ? "完成" : "删除"}${section}" @click=${toggle}>${isOn ? "完成" : "删除"}</button>`;
  }

  private row(vehicle: UUserVehicleInfo, section: Section) {
    const summary = this.summaries.get(vehicle.hphm);
    const ask = () => MessageDialog.confirm("确定删除？", () => this.remove(vehicle));
    return html`
      <div class="ui-row">
        <img src=${picture("images/user/car.png")} width="35" height="35" alt="" />
        <div class="boxflex1">
          ${summary ? vehicleResult(summary) : html`<span class="car_plate">${vehicle.hphm}</span>`}
        </div>
        ${
          this.deleting === section
            ? html`<button type="button" class="ui-delete" aria-label="删除${vehicle.hphm}" @click=${ask}>删除</button>`
            : nothing
        }
      </div>`;
  }

  private add(label: string) {
    UsageStats.trackEvent("我", "onclick", label);
    this.goTo(new UserPlace("SetupAddCarView"));
  }

  private remove({ id }: UUserVehicleInfo) {
    UsageStats.trackEvent("我", "onclick", "iMycardelete");
    deleteVehicle(id, () => {
      this.deleting = undefined;
    });
  }
}
