import { html } from "lit-html";
import type { StandIn } from "../standIn";

/** What the app handed to the native part or asked of it, the latest first. */
export const calls = (standIn: StandIn) => html`
  <section>
    <h2>Calls</h2>
    <ol>
      ${[...standIn.calls].reverse().map(([call, times]) => html`<li>${call}${times > 1 ? html` <b>× ${times}</b>` : ""}</li>`)}
    </ol>
  </section>`;
