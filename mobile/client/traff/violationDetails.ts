import "../resources/kit/violations.css";
import { html, nothing } from "lit-html";
import type { TraffRecord } from "../../shared/model/TraffRecord";
import { WflxEnum } from "../../shared/model/WflxEnum";
import { knownWholeYuan } from "../../shared/money";
import { cutTo16, isNotBlank } from "../core/util/FieldCheck";
import { orDash } from "./orDash";

/** What a violation costs, and when it was: money alone once an officer has decided on it. */
export const violationSums = (
  { wfjfs, fkje, znj, wfsj }: TraffRecord,
  isDecided: boolean,
  time = cutTo16(wfsj ?? ""),
  yuan: string | null = knownWholeYuan(fkje),
) => html`
  ${isDecided ? nothing : html`<span class="ui-chip ui-chip_warn">扣${orDash(wfjfs)}分</span>`}
  <span class="ui-chip">罚${yuan}</span>
  ${isDecided ? html`<span class="ui-chip">滞纳金${knownWholeYuan(znj)}</span>` : nothing}
  <span class="wzcx_detailPanel_tittleTime">${time}</span>`;

/** Where it was and what was done; with more in a list's open row, and all that is known where it stands alone. */
export function violationRows(
  { jdsbh, hphm, wfdz, wfxw, wfxwmc, fxjgmc, wflx }: TraffRecord,
  isDecided: boolean,
  extent: "closed" | "open" | "all" = "all",
) {
  const isClosed = extent === "closed";
  const authority = isDecided || wflx === WflxEnum.已处罚的违法事实.code ? "发现机关:" : "采集机关:";
  const row = (name: string, text: string | null, style = "") =>
    html`<div><span>${name}</span><span class=${style}>${text}</span></div>`;
  return html`
    <div class="wzcx_detailPanel_msg ${extent === "open" ? "border_bottom" : ""}">
      ${isDecided && isNotBlank(jdsbh) ? row("决定书号:", jdsbh) : nothing}
      ${isDecided || extent === "all" ? row("车牌:", hphm) : nothing}
      ${row("地点:", wfdz)}
      ${row("行为:", `(${wfxw ?? ""})${orDash(wfxwmc)}`, isClosed ? "ui-oneline" : "")}
      ${!isClosed && isNotBlank(fxjgmc) ? row(authority, fxjgmc) : nothing}
    </div>`;
}
