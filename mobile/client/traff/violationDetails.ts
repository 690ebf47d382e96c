import "../resources/kit/violations.css";
import { html, nothing } from "lit-html";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import * as SharedUtil from "../../shared/SharedUtil";
import { cutTo16 } from "../core/util/FieldCheck";

const yuan = (fen: string | null) => (Number(fen) ? SharedUtil.formatFenAsWholeYuan(String(fen).trim()) : "0");

/** What a violation costs, and when it was: money alone once an officer has decided on it. */
export const violationSums = ({ wfjfs, fkje, znj, wfsj }: TraffRecord, isDecided: boolean) => html`
  ${isDecided ? nothing : html`<span class="ui-chip ui-chip_warn">扣${wfjfs}分</span>`}
  <span class="ui-chip">罚${yuan(fkje)}</span>
  ${isDecided ? html`<span class="ui-chip">滞纳金${yuan(znj)}</span>` : nothing}
  <span class="wzcx_detailPanel_tittleTime">${cutTo16(wfsj ?? "")}</span>`;

/** All that is known of a violation. */
export function violationRows({ jdsbh, hphm, wfdz, wfxw, wfxwmc, fxjgmc, wflx }: TraffRecord, isDecided: boolean) {
  const isOfOfficer = isDecided || wflx === WflxEnum.已处罚的违法事实.code;
  const rows = [
    isOfOfficer && jdsbh ? ["决定书号:", jdsbh] : [],
    ["车牌:", hphm],
    ["地点:", wfdz],
    ["行为:", `(${wfxw})${wfxwmc}`],
    [isOfOfficer ? "发现机关:" : "采集机关:", fxjgmc],
  ];
  return html`
    <div class="wzcx_detailPanel_msg">
      ${rows.map(([label, text]) => (label ? html`<div><span>${label}</span><span>${text}</span></div>` : nothing))}
    </div>`;
}
