import "../resources/kit/list.css";
import "./analyse.css";
import { html, nothing } from "lit-html";
import { formatFenAsYuan, formatMoney } from "../../shared/money";
import { AnalysePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import * as DateUtil from "../core/util/DateUtil";
import { maskMiddle } from "../core/util/FieldCheck";
import type { HistoryOf } from "../traff/history";
import { loadJszSummary } from "../traff/licenceSummary";
import { listLicence, listVehicle } from "../traff/listed";
import { loadTraffSummary } from "../traff/vehicleSummary";
import { analysedList } from "./analysedList";
import { analysedHistory } from "./history";

/** What a vehicle or a driver has done: what the last query has found open, and what is settled. */
export class SetupJdcAnalyseView extends PhoneView {
  private readonly of = analysedHistory.get();
  override readonly instead = this.of ? undefined : new AnalysePlace("SetupAnalyseHomeView");
  protected override readonly next = ["SetupWfxwListView"] as const;
  private readonly open = this.of && findOpen(this.of);
  private readonly list = analysedList(this, this.of, "lswfHistory", () => this.head());

  protected override getTitle() {
    return "历史违法分析";
  }

  override init() {
    this.list.start();
  }

  protected override content() {
    return this.list.element;
  }

  private head() {
    const { of, open } = this;
    if (!of) return nothing;
    const time = open?.lastModified && `更新：${DateUtil.formatMonthDayTime(open.lastModified)}`;
    const sums = open && `共有${open.count}笔，共扣${open.points}分，总金额：${open.yuan}元`;
    return html`
      <div class="ui-group">
        <div class="ui-row">
          ${
            "vehicle" in of
              ? html`<div><b>${of.vehicle.hphm}</b><span class="ui-sub">注册日期：${of.vehicle.ccdjrq}</span></div>`
              : html`<b>${maskMiddle(of.licence.jszh, 5, 5)}</b>`
          }
        </div>
      </div>
      <h2 class="ui-grouptitle analyse_title">·未处理交通违法<span class="ui-sub">${time || nothing}</span></h2>
      <div class="ui-group">
        <button type="button" class="ui-row" @click=${() => this.showOpen(of)}>
          <span class="boxflex1">${sums ?? "未查询"}</span><i class="icon_arrow"></i>
        </button>
      </div>
      <h2 class="ui-grouptitle">·历史交通违法</h2>`;
  }

  private showOpen(of: HistoryOf) {
    UsageStats.trackEvent("历史违法分析", "onclick", "lswffxUndisposed");
    if ("vehicle" in of) listVehicle(of.vehicle);
    else listLicence(of.licence);
  }
}

/** What the phone knows of the violations that are still open. */
function findOpen(of: HistoryOf) {
  if ("vehicle" in of) {
    const found = loadTraffSummary()?.summarys.find(({ hphm }) => hphm === of.vehicle.hphm);
    return found && { ...found, points: found.score, yuan: formatMoney(found.amount) };
  }
  const found = loadJszSummary();
  const isSame = found?.lastModified && found.sfzmhm === of.licence.jszh;
  return isSame ? { ...found, points: 0, yuan: formatFenAsYuan(found.score) } : undefined;
}
