import { html, nothing } from "lit-html";
import type { StandIn } from "../standIn";

/** Whom the user has called from the app. */
export const dialler = ({ dialled }: StandIn) =>
  dialled.length
    ? html`
        <section>
          <h2>Dialler</h2>
          ${dialled.map((number) => html`<p>${number}</p>`)}
        </section>`
    : nothing;
