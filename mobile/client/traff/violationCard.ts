import "../resources/kit/list.css";
import "../resources/kit/violations.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";

interface Parts {
  /** Without it the card stays as it is; without `isOpen` it leads on to another screen. */
  opening?: { isOpen?: boolean; toggle(): void } | undefined;
  /** What can be done with it, as long as it is open. */
  buttons?: (() => unknown) | undefined;
  style?: string;
}

/** A violation: in a list a tap opens it. */
export const violationCard = (head: unknown, body: unknown, { opening, buttons, style = "" }: Parts) => {
  const toggle = () => {
    restTaps(); // the cards move, and the second of two quick taps would meet another one
    opening?.toggle();
  };
  return html`
  <div class="ui-card ${style}">
    ${
      opening
        ? html`
            <button type="button" class="${opening.isOpen ? "wzcx_detailPanel_tittle1_active" : "wzcx_detailPanel_tittle"} ui-cover"
              aria-expanded=${opening.isOpen ?? nothing} @click=${toggle}>${head}</button>`
        : html`<div class="wzcx_detailPanel_tittle">${head}</div>`
    }
    ${body}
    ${buttons && opening?.isOpen !== false ? html`<div class="wzcx_detailPanel_bottomButtonPanel">${buttons()}</div>` : nothing}
  </div>`;
};
