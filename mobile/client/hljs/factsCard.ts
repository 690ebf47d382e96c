import "../resources/kit/list.css";
import "../resources/kit/pay.css";
import { html } from "lit-html";

/** Names with their values on a card; "-" where there is none. */
export const factsCard = (rows: readonly (readonly (string | null | undefined)[])[]) => html`
  <dl class="ui-card ui-facts">
    ${rows.map(([title, value]) => html`<div><dt>${title}</dt><dd>${value || "-"}</dd></div>`)}
  </dl>`;
