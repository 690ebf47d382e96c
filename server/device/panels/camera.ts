import { html } from "lit-html";
import type { StandIn } from "../standIn";
import { subjects } from "../subjects";
import { choice, entered, toggle } from "./fields";

export const camera = (standIn: StandIn) => html`
  <section>
    <h2>Camera</h2>
    ${toggle(standIn, "cameraEnabled", "Allowed")}
    ${toggle(standIn, "takesPictures", "Gives a picture")}
    ${toggle(standIn, "heldUpright", "Held upright")}
    ${choice(standIn, "subject", "Before it", [["", "what is needed"], ...subjects.map(({ name }): [string, string] => [name, name])])}
    <label>
      Plate
      <input .value=${standIn.settings.plate} @change=${(event: Event) => standIn.set({ plate: entered(event) })} />
    </label>
  </section>`;
