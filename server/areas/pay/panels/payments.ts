import { html } from "lit-html";
import { entered, toggle } from "../../../device/panels/fields";
import { shown, tell } from "../../../device/server";
import type { StandIn } from "../../../device/standIn";
import type desk from "../desk";

const words = { Pay: "success", Cancel: "cancel", Fail: "fail" };
const ends = { Confirm: "Done", Return: "Money returned" };

/** The phone's payment control, with the bank behind it. */
export default (standIn: StandIn) => {
  const { paymentOutcomes, waitingPayments = [] } = shown<typeof desk>();
  return html`
    <section>
      <h2>Payment control</h2>
      <label>
        A payment ends as
        <select @change=${(event: Event) => tell("choosePaymentOutcome", { name: entered(event) })}>
          ${paymentOutcomes?.names.map(
            (name) => html`<option .selected=${name === paymentOutcomes.next}>${name}</option>`,
          )}
        </select>
      </label>
      ${toggle(standIn, "bankIsLate", "The bank reports it 5 seconds later")}
      <p>${standIn.payment ? `Order ${standIn.payment}` : "Nothing to pay"}</p>
      ${
        standIn.payment
          ? html`
              <div class="row">
                ${Object.entries(words).map(
                  ([label, word]) =>
                    html`<button type="button" @click=${() => standIn.endPayment(word)}>${label}</button>`,
                )}
                <button type="button" @click=${() => standIn.endPayment("success", true)}>Pay, without a word</button>
              </div>`
          : ""
      }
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
