import "./insurance.css";
import { html, nothing } from "lit-html";
import { telAddress } from "../core/util/telAddress";
import { picture } from "../resources/picture";

/** Calls somebody. Who has no number has no button. */
export function callLink(number: string | null) {
  const address = telAddress(number);
  return address
    ? html`
      <a class="insure_call" href=${address} aria-label="打电话">
        <img src=${picture("images/bx/ph01.png")} width="24" height="24" alt="" />
      </a>`
    : nothing;
}
