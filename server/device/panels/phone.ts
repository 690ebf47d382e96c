import { html } from "lit-html";
import type { StandIn } from "../standIn";
import { choice, toggle } from "./fields";

const size = (text: string): [string, string] => [text, text];

export const phone = (standIn: StandIn) => html`
  <section>
    <h2>Phone</h2>
    ${toggle(standIn, "network", "Network")}
    ${toggle(standIn, "wifi", "Wi-Fi")}
    ${choice(standIn, "size", "Size", [size("360 × 640"), size("390 × 780"), size("430 × 930"), size("780 × 390")])}
    ${choice(standIn, "textSize", "Text", [
      [100, "100 %"],
      [120, "120 %"],
      [150, "150 %"],
    ])}
    ${choice(standIn, "model", "Model", [size("K1"), size("M1"), size("MI 1")])}
    ${choice(standIn, "readyAfter", "Ready", [
      [0, "at once"],
      [3, "after 3 seconds"],
      [1000, "never"],
    ])}
    <div class="row"><button type="button" @click=${standIn.restart}>Start the app again</button></div>
  </section>`;
