import { html } from "lit-html";
import type { StandIn } from "../standIn";

const outcomes = { Pay: "success", Cancel: "cancel", Fail: "fail" };

export const payments = (standIn: StandIn) => html`
  <section>
    <h2>Payment control</h2>
    ${standIn.payments.map(
      (transaction) => html`
        <p>${transaction}</p>
        <div class="row">
          ${Object.entries(outcomes).map(
            ([label, result]) => html`
              <button type="button" @click=${() => standIn.endPayment(transaction, result)}>${label}</button>`,
          )}
        </div>`,
    )}
    ${standIn.payments.length ? "" : html`<p>Nothing to pay</p>`}
  </section>`;
