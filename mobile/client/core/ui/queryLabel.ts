import { html } from "lit-html";
import { picture } from "../../resources/picture";

/** What stands on the button of a form that looks something up; grey on one that can't be tapped yet. */
export const queryLabel = (text: string, isOn = true) => html`
  <span class="ui-button_label">
    <img src=${picture(isOn ? "images/core/query.png" : "images/core/query-off.png")} width="20" height="20" alt="" />${text}
  </span>`;
