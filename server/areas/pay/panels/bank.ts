import { html } from "lit-html";
import { entered, toggle } from "../../../device/panels/fields";
import { shown, tell } from "../../../device/server";
import type { StandIn } from "../../../device/standIn";
import type desk from "../desk";

const ends = { Confirm: "Done", Return: "Money returned" };

/** What becomes of payments after the phone's control has closed. */
export default (standIn: StandIn) => {
  const { paymentOutcomes, waitingPayments = [] } = shown<typeof desk>();
  return html`
    <section>
      <h2>Bank</h2>
      <label>
        A payment ends as
        <select @change=${(event: Event) => tell("choosePaymentOutcome", { name: entered(event) })}>
          ${paymentOutcomes?.names.map(
            (name) => html`<option .selected=${name === paymentOutcomes.next}>${name}</option>`,
          )}
        </select>
      </label>
      ${toggle(standIn, "bankIsLate", "It reports that 5 seconds later")}
      ${waitingPayments.map(
        ({ no, businessName }) => html`
          <p>${businessName} ${no} is not confirmed yet</p>
          <div class="row">
            ${Object.entries(ends).map(
              ([label, name]) => html`
                <button type="button" @click=${() => tell("settlePayment", { no, name })}>${label}</button>`,
            )}
          </div>`,
      )}
    </section>`;
};
