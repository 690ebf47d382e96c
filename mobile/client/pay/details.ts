import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import { html, nothing } from "lit-html";
import { type Fact, type Facts, facts } from "../core/ui/facts";

/** What is paid, and below it how much. */
export const paymentDetails = (rows: Facts, sum?: Fact) => html`
  <section class="ui-card">
    <h2 class="ui-cardtitle">支付详情</h2>
    ${facts(rows)}${sum ? facts([[sum[0], html`<b class="ui-amount">${sum[1]}</b>`]]) : nothing}
  </section>`;
