import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import { html, nothing } from "lit-html";

type Row = readonly [label: string, value: unknown];

/** Names with their values. */
export const facts = (rows: readonly Row[], style = "") => html`
  <dl class="ui-facts">
    ${rows.map(([label, value]) => html`<div>${label ? html`<dt>${label}</dt>` : nothing}<dd class=${style}>${value}</dd></div>`)}
  </dl>`;

/** What is paid, and below it how much. */
export const paymentDetails = (rows: readonly Row[], sum?: Row) => html`
  <section class="ui-card">
    <h2 class="ui-cardtitle">支付详情</h2>
    ${facts(rows)}${sum ? facts([sum], "ui-amount") : nothing}
  </section>`;
