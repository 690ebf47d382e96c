import { html } from "lit-html";
import type { StandIn } from "../standIn";
import { toggle } from "./fields";

export const nativePart = (standIn: StandIn) => html`
  <section>
    <h2>Native part</h2>
    ${toggle(standIn, "nativePart", "Is there")}
    ${toggle(standIn, "isKetrelPhone", "Maker's shell")}
    ${toggle(standIn, "isProductPhone", "Production build")}
    ${toggle(standIn, "isTest", "Test mode")}
  </section>`;
