import "../resources/kit/form.css";
import "./user.css";
import { html } from "lit-html";

/** A row of a list in which one is chosen. */
export const selectItem = (text: string | null, selected: boolean, onSelect?: () => void) => html`
  <label class=${selected ? "widgetListItem_activate" : "widgetListItem_noactivate"}>
    <span class="boxflex1">${text}</span>
    <input type="radio" name="item" class="register_gou" .checked=${selected} @change=${onSelect} />
  </label>`;
