import { html } from "lit-html";
import { services } from "../../areas/home/services";
import { tell } from "../server";
import type { StandIn } from "../standIn";
import { entered } from "./fields";

let service = "clwz";

/** Something new for the user who is logged in, and the way back to the first day. */
export const news = (standIn: StandIn) => html`
  <section>
    <h2>Server</h2>
    <label>
      Something new in
      <select @change=${(event: Event) => {
        service = entered(event);
      }}>
        ${services.map(({ key, name }) => html`<option value=${key}>${name}</option>`)}
      </select>
    </label>
    <div class="row">
      <button type="button" @click=${() => tell("news", { service })}>Send it</button>
      <button type="button" @click=${async () => {
        await tell("first-day", {});
        standIn.renew();
      }}>Back to the first day</button>
    </div>
  </section>`;
