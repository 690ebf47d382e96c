/*
 * Draws a form for each waiting report in the desk's state and sends the officer's decision back
 * through the desk's switches. The photo ids become addresses that photos.ts answers.
 */
import { html, nothing } from "lit-html";
import { shown, tell } from "../../../device/server";
import type desk from "../desk";

/** Cars that residents have reported: here one is the officer who looks at the photos. */
export default () => {
  const { parkingReports = [] } = shown<typeof desk>();
  if (!parkingReports.length) return nothing;
  // Accept is a plain button, so the required reason doesn't hold it up; Refuse submits the form
  // and runs `refuse`, which stops the browser from loading a new page. A reason of mere spaces
  // passes `required` but is trimmed to nothing and not sent. The suggestions should stay the
  // same, letter for letter, as the keys of typeOfReason in reportCalls.ts, or the app lists them
  // as another reason.
  return html`
    <section>
      <h2>Parked cars</h2>
      ${parkingReports.map(({ id, plate, road, time, photos }) => {
        const refuse = (event: SubmitEvent) => {
          event.preventDefault();
          const reason = String(new FormData(event.target as HTMLFormElement).get("reason")).trim();
          if (reason) tell("refuseReport", { id, reason });
        };
        return html`
          <form @submit=${refuse}>
            <h3>${plate}</h3>
            <p>${road}<br />${time}</p>
            <div class="row">
              ${photos.map((photo) => {
                const address = `/ssp/getrecordimage?src=${photo}`;
                return html`<a href=${address} target="_blank"><img src=${address} width="80" height="60" alt="Photo" loading="lazy" /></a>`;
              })}
            </div>
            <div class="row">
              <button type="button" @click=${() => tell("acceptReport", { id })}>Accept</button>
            </div>
            <div class="row">
              <input name="reason" aria-label="Reason" placeholder="车牌不清楚" list="refusals" required size="12" />
              <button>Refuse</button>
            </div>
          </form>`;
      })}
      <datalist id="refusals">
        ${["车牌不清楚", "看不见禁停标志", "当天已有人举报"].map((reason) => html`<option value=${reason}></option>`)}
      </datalist>
    </section>`;
};
