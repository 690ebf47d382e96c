import "../../resources/kit/pay.css";
import { html, nothing } from "lit-html";

/**
 * The bar for paying or sending below a screen that scrolls; its last child. Beside the button stands what it comes to, or
 * what is still missing. Without `onTap` the button is out of reach; one that `looksOff` tells at a tap what is missing.
 */
export const actionBar = (button: unknown, onTap: (() => void) | undefined, beside?: unknown, looksOff = false) => html`
  <div class="ui-paybar">
    ${beside ? html`<p>${beside}</p>` : nothing}
    <button type="button" class="ui-button ${looksOff ? "ui-button_off" : ""}" ?disabled=${!onTap} @click=${onTap}>${button}</button>
  </div>`;
