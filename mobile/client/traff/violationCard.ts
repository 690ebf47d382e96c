import "../resources/kit/list.css";
import "../resources/kit/violations.css";
import { html, nothing } from "lit-html";

interface Opening {
  isOpen: boolean;
  toggle(): void;
  /** What can be done with it, drawn as long as it is open. */
  buttons(): unknown;
}

/** A violation in a list: a tap on it opens it. One that has nothing more to show comes without `opening`. */
export const violationCard = (head: unknown, body: unknown, opening?: Opening) => html`
  <div class="ui-card">
    ${
      opening
        ? html`
            <button type="button" class="wzcx_detailPanel_tittle${opening.isOpen ? "1_active" : ""} ui-cover"
              aria-expanded=${opening.isOpen} @click=${() => opening.toggle()}>${head}</button>`
        : html`<div class="wzcx_detailPanel_tittle">${head}</div>`
    }
    ${body}
    ${opening?.isOpen ? html`<div class="wzcx_detailPanel_bottomButtonPanel">${opening.buttons()}</div>` : nothing}
  </div>`;
