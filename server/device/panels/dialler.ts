import { html } from "lit-html";
import type { StandIn } from "../standIn";

/** Whom the user has called from the app. */
export const dialler = ({ dialled }: StandIn) => html`
  <section>
    <h2>Dialler</h2>
    ${dialled.length ? dialled.map((number) => html`<p>${number}</p>`) : html`<p>Nobody called yet</p>`}
  </section>`;
