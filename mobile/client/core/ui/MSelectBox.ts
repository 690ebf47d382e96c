import "../../resources/kit/form.css";
import { html, render } from "lit-html";
import * as FieldCheck from "../util/FieldCheck";

/** A form's row whose value is chosen elsewhere: a tap runs an action. */
export class MSelectBox {
  readonly element = document.createElement("button");
  readonly title: string;
  private readonly masked: boolean;
  private value = "";

  /** `masked` shows no more of a card number than its first 6 and last 4 digits. */
  constructor({ title, onTap, masked = false }: { title: string; onTap: () => void; masked?: boolean }) {
    this.title = title;
    this.masked = masked;
    this.element.type = "button";
    this.element.className = "widgetListItem_activate";
    this.element.addEventListener("click", onTap);
    this.setValue("");
  }

  getValue() {
    return this.value;
  }

  setValue(value: string) {
    this.value = value;
    const shown = this.masked ? FieldCheck.groupBy4(FieldCheck.maskMiddle(value.replaceAll(" ", ""), 6, 4)) : value;
    render(
      html`
        <span class="widgetListItem_Label">${this.title}</span>
        <span class="widgetListItem_widget">${shown}</span>
        <i class="widgetListItem_label2_noactivate"></i>`,
      this.element,
    );
  }
}
