import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import "./analyse.css";
import { html, nothing } from "lit-html";
import { Hpzl } from "../../shared/model/Hpzl";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { AnalysePlace } from "../core/places";
import { facts } from "../core/ui/facts";
import { PhoneView } from "../core/ui/PhoneView";
import { cutTo16, trimToEmpty } from "../core/util/FieldCheck";
import { ViolationMap } from "../traff/ViolationMap";
import { violationMark } from "../traff/violationMark";
import { fromPast } from "../traff/violationSources";
import { handlingOf } from "./handlingOf";
import { pastViolation } from "./history";

const { 已处罚的违法事实, 非现场违法事实, 非现场违法事实_罚金为零 } = WflxEnum;
const ofCamera: (string | null)[] = [非现场违法事实.code, 非现场违法事实_罚金为零.code];

/** "yyyy-MM-dd HH:mm", or nothing where the time of day is missing. */
const toMinute = (time: string | null) => (trimToEmpty(time).length < 16 ? "" : cutTo16(trimToEmpty(time)));

/** A past violation: all that is known of it, where it was, and how one like it is handled. */
export class SetupVecDetailView extends PhoneView {
  private readonly violation = pastViolation.get();
  override readonly instead = this.violation ? undefined : new AnalysePlace("SetupWfxwListView");
  private readonly map =
    this.violation &&
    new ViolationMap(
      this,
      { violation: fromPast(this.violation), isJsz: false, isPast: true },
      { icon: violationMark, isQuiet: !ofCamera.includes(trimToEmpty(this.violation.wflx)) },
    );

  protected override getTitle() {
    return "违法分析";
  }

  override onLoad() {
    super.onLoad();
    this.map?.start();
  }

  protected override content() {
    if (!this.violation) return nothing;
    const { hphm, hpzl, wfjfs, fkje, wflx, bh, wfxw, wfnr, wfdz, wfsj, clsj } = this.violation;
    const map = this.map?.template();
    const handled = toMinute(clsj);
    const { procedure, steps } = handlingOf(this.violation);
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        <section class="ui-card">
          <div class="ui-cardtitle">
            <h2>${hphm}<span class="ui-sub">${Hpzl.getTypeByCode(hpzl)}</span></h2>
            <p class="analyse_sums">违法计分：<b>${wfjfs}</b>分<br />违法金额：<b>${fkje}</b>元</p>
          </div>
          ${facts([
            ["处罚类型：", WflxEnum.getLabelByCode(trimToEmpty(wflx))],
            [wflx === 已处罚的违法事实.code ? "决定书：" : "违法序号：", bh],
            ["违法行为：", `(${wfxw ?? ""})${wfnr ?? ""}`],
            ["违法地点：", wfdz],
            ["违法日期：", toMinute(wfsj)],
            handled ? ["处理日期：", handled] : undefined,
          ])}
          ${map ? html`<div class="analyse_map">${map}</div>` : nothing}
        </section>
        <section class="ui-card">
          <h2 class="ui-cardtitle">办理指引</h2>
          <div class="analyse_text"><b>${procedure}</b>${steps.map((step) => html`<p>${step}</p>`)}</div>
        </section>
      </div>`;
  }
}
