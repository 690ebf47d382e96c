import { html } from "lit-html";
import type { StandIn } from "../standIn";
import { amount, toggle } from "./fields";

export const position = (standIn: StandIn) => html`
  <section>
    <h2>Position</h2>
    ${toggle(standIn, "gpsEnabled", "Allowed")}
    ${toggle(standIn, "gpsFitsMap", "In map coordinates")}
    ${amount(standIn, "longitude", "Longitude")}
    ${amount(standIn, "latitude", "Latitude")}
    ${amount(standIn, "heading", "Heading")}
  </section>`;
