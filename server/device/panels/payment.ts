import { html, nothing } from "lit-html";
import type { StandIn } from "../standIn";

const words = { Pay: "success", Cancel: "cancel", Fail: "fail" };

/** The phone's payment control. */
export const payment = (standIn: StandIn) =>
  standIn.payment
    ? html`
        <section class="now">
          <h2>Payment control</h2>
          <p>Order ${standIn.payment}</p>
          <div class="row">
            ${Object.entries(words).map(
              ([label, word]) => html`<button type="button" @click=${() => standIn.endPayment(word)}>${label}</button>`,
            )}
            <button type="button" @click=${() => standIn.endPayment("success", true)}>Pay, without a word</button>
          </div>
        </section>`
    : nothing;
