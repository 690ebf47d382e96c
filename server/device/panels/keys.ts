import { html } from "lit-html";
import type { StandIn } from "../standIn";
import { choice, toggle } from "./fields";

export const keys = (standIn: StandIn) => html`
  <section>
    <h2>Keys</h2>
    <div class="row">
      <button type="button" @click=${() => standIn.press("back")}>Back <kbd>Esc</kbd></button>
      <button type="button" @click=${() => standIn.press("menu")}>Menu</button>
    </div>
    ${toggle(standIn, "keyboard", "Keyboard")}
    ${choice(standIn, "minutesAway", "Time away", [
      [1, "1 minute"],
      [12, "12 minutes"],
      [20, "20 minutes"],
    ])}
    <div class="row">
      ${
        standIn.away
          ? html`<button type="button" @click=${standIn.comeBack}>Back to the app</button>`
          : html`<button type="button" @click=${standIn.leave}>Put the app away</button>`
      }
    </div>
  </section>`;
