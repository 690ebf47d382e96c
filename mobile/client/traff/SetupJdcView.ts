import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./jdc.css";
import { html, nothing } from "lit-html";
import { Hpzl } from "../../shared/model/Hpzl";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { facts } from "../core/ui/facts";
import * as MessageDialog from "../core/ui/MessageDialog";
import { OwnList } from "../core/ui/OwnList";
import { PhoneView } from "../core/ui/PhoneView";
import { noDataPanel } from "../core/ui/placeholders";
import { queryLabel } from "../core/ui/queryLabel";
import * as DateUtil from "../core/util/DateUtil";
import { type PictureName, picture } from "../resources/picture";
import { countInspection } from "./counters";
import { addsVehicle, listVehicle } from "./listed";
import { deleteVehicle, groupVehicles, requestOf } from "./savedVehicles";
import { leftStations } from "./stations";
import { loadTraffSummary } from "./vehicleSummary";

/** The user's vehicles as cards: when each is to be inspected, and what its last query has found. */
export class SetupJdcView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupSurveilListView", "SetupExaminedAddrView"] as const;
  private readonly summaries = new Map(loadTraffSummary()?.summarys.map((summary) => [summary.hphm, summary]));
  private list: OwnList<"vehicles"> | undefined;
  /** The card that the finger has stopped at. */
  private shown = 0;

  protected override getTitle() {
    return "机动车业务";
  }

  override init() {
    this.list = new OwnList(this, "vehicles");
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        ${this.list?.draw((vehicles) => this.cards(vehicles))}
        <div class="ui-group">
          ${row("images/traff/jdc/station.png", "年检点位置", "机动车年检检验点位置", () => {
            count("jdcAnnualloaction");
            leftStations.take();
            this.goTo(new TraffPlace("SetupExaminedAddrView"));
          })}
          ${row("images/user/payments.png", "年检收费标准", "预约年检工位及收费标准", () => {
            count("jdcCharge");
            this.goTo(new TraffPlace("SetupRateStandardView"));
          })}
        </div>
      </div>`;
  }

  private cards(vehicles: readonly UUserVehicleInfo[]) {
    if (!vehicles.length) {
      const add = html`<button type="button" class="ui-button" @click=${() => this.add()}>添加车辆</button>`;
      return noDataPanel("您还没收藏车辆！", add);
    }
    const { own, followed } = groupVehicles(vehicles);
    return html`
      <div class="jdc_cards" tabindex="0" role="group" aria-label="我的车辆" @scrollend=${(event: Event) => this.countSwipe(event)}>
        ${own.map((vehicle) => this.card(vehicle, true))}${followed.map((vehicle) => this.card(vehicle))}
      </div>`;
  }

  private card(vehicle: UUserVehicleInfo, isOwn = false) {
    const { hphm, hpzl, registerDate } = vehicle;
    const summary = this.summaries.get(hphm);
    const inspection = countInspection(summary?.yxqz);
    const ask = () => {
      count("jdcIllegalchk");
      listVehicle(requestOf(vehicle));
    };
    return html`
      <section class="ui-card" aria-label=${hphm}>
        <div class="ui-row">
          <img src=${picture("images/user/car.png")} width="35" height="35" alt="" />
          <b class="boxflex1">${hphm}</b>
          ${isOwn ? html`<img src=${picture("images/user/licence.png")} width="24" height="24" alt="我的车" />` : nothing}
          <span class="jdc_edit">
            <button type="button" class="ui-link ui-touch" @click=${() => this.add()}>添加</button>
            <button type="button" class="ui-link ui-touch" aria-label="删除${hphm}" @click=${() => this.askToDelete(vehicle)}>删除</button>
          </span>
        </div>
        ${facts([
          ["车辆类型", Hpzl.getTypeByCode(hpzl)],
          ["注册日期", registerDate?.slice(0, 10)],
          inspection && [inspection.isOver ? "年检过期" : "年检到期", `${inspection.days}天`],
          summary && ["未处理的交通违法", `共${summary.count}笔, 总扣${summary.score}分`],
          summary?.lastModified ? ["查询日期", DateUtil.format("yyyy-MM-dd", summary.lastModified)] : undefined,
        ])}
        <div class="jdc_ask"><button type="button" class="ui-button" @click=${ask}>${queryLabel("交通违法查询")}</button></div>
      </section>`;
  }

  private add() {
    count("jdcAdd");
    addsVehicle.put(true);
    this.goTo(new TraffPlace("SetupAddVehView"));
  }

  /** Who has deleted his last vehicle is led to the form for the next. */
  private askToDelete({ id }: UUserVehicleInfo) {
    MessageDialog.confirm("确定删除？", () => {
      count("jdcDelete");
      deleteVehicle(id, () => {
        const wasLast = MySession.user?.vehicles?.length === 1;
        if (wasLast) this.goTo(new TraffPlace("SetupAddVehView"));
      });
    });
  }

  private countSwipe({ currentTarget }: Event) {
    const { scrollLeft, clientWidth } = currentTarget as HTMLElement;
    const shown = Math.round(scrollLeft / clientWidth);
    if (shown === this.shown) return;
    UsageStats.trackEvent("机动车业务", "silde", shown > this.shown ? "jdcCardRightsilde" : "jdcCardLeftsilde");
    this.shown = shown;
  }
}

const count = (what: string) => UsageStats.trackEvent("机动车业务", "onclick", what);

const row = (icon: PictureName, title: string, text: string, open: () => void) => html`
  <button type="button" class="ui-row" @click=${open}>
    <img src=${picture(icon)} width="35" height="35" alt="" />
    <span class="boxflex1">${title}<span class="ui-sub">${text}</span></span><i class="icon_arrow"></i>
  </button>`;
