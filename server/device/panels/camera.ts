import { html } from "lit-html";
import type { StandIn } from "../standIn";
import { toggle } from "./fields";

export const camera = (standIn: StandIn) => html`
  <section>
    <h2>Camera</h2>
    ${toggle(standIn, "cameraEnabled", "Allowed")}
    ${toggle(standIn, "takesPictures", "Gives a picture")}
  </section>`;
