import "../resources/kit/list.css";
import { html } from "lit-html";
import type { EtcCarType } from "../../shared/_enum/EtcCarType";
import type { EtcSummary } from "../../shared/model/EtcSummary";
import { formatFenAsYuan } from "../../shared/money";
import { facts } from "../core/ui/facts";

export const yuan = (fen: number) => `￥${formatFenAsYuan(fen)}`;

/** What a vehicle owes and has paid in advance. */
export const accountFacts = ({ arrears, lateFee, balance }: EtcSummary) =>
  [
    ["欠费金额", yuan(arrears)],
    ["滞纳金", yuan(lateFee)],
    ["账户余额", yuan(balance)],
  ] as const;

/** A toll account, with the charges of the vehicle's class where that is known. */
export function template(summary: EtcSummary, type?: (typeof EtcCarType.values)[number]) {
  const [[label, sum], ...others] = accountFacts(summary);
  return html`
    <section class="ui-card">
      ${facts([[label, html`<b class="ui-amount">${sum}</b>`], ...others])}
      ${facts([
        type && ["车辆类型", type.name],
        type && ["按次收费", `￥${type.toll}/次`],
        ["年优惠票", yuan(summary.annualTicketFee)],
      ])}
    </section>`;
}
