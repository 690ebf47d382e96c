import "./insurance.css";
import { html, nothing } from "lit-html";
import { telAddress } from "../core/util/FieldCheck";
import { picture } from "../resources/picture";

/** Calls somebody. Who has no number has no button. */
export const callLink = (number: string | null, label = "打电话") =>
  number
    ? html`
      <a class="insure_call" href=${telAddress(number)} aria-label=${label}>
        <img src=${picture("images/bx/ph01.png")} width="24" height="24" alt="" />
      </a>`
    : nothing;
