import "../../resources/kit/pay.css";
import { html, nothing } from "lit-html";

/** Name or value can be missing; then the other has the line for itself. */
export type Fact = readonly [name: unknown, value?: unknown];
/** What is undefined has no line. */
export type Facts = readonly (Fact | undefined)[];

/** Names with their values. Several lists in a card are groups. */
export const facts = (rows: Facts, style = "") => html`
  <dl class="ui-facts ${style}">
    ${rows.map((row) => {
      if (!row) return nothing;
      const [name, value] = row;
      return html`<div>${name ? html`<dt>${name}</dt>` : nothing}${value === undefined ? nothing : html`<dd>${value}</dd>`}</div>`;
    })}
  </dl>`;
