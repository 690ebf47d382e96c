import "../../resources/kit/form.css";
import { html, nothing, render } from "lit-html";
import * as FieldCheck from "../util/FieldCheck";

interface Options {
  title: string;
  onTap: () => void;
  /** Shows no more of a card number than its first 6 and last 4 digits. */
  masked?: boolean;
  /** Shows while there is no value. */
  placeholder?: string;
  /** For a row that needs no title to be seen: it is only read out. */
  hidesTitle?: boolean;
}

/** A form's row whose value is chosen elsewhere: a tap runs an action. */
export class MSelectBox {
  readonly element = document.createElement("button");
  readonly title: string;
  private readonly masked: boolean;
  private readonly placeholder: string;
  private readonly hidesTitle: boolean;
  private value = "";

  constructor({ title, onTap, masked = false, placeholder = "", hidesTitle = false }: Options) {
    this.title = title;
    this.masked = masked;
    this.placeholder = placeholder;
    this.hidesTitle = hidesTitle;
    this.element.type = "button";
    this.element.addEventListener("click", onTap);
    this.setValue("");
  }

  getValue() {
    return this.value;
  }

  setValue(value: string) {
    this.value = value;
    const shown = this.masked ? FieldCheck.groupBy4(FieldCheck.maskMiddle(value.replaceAll(" ", ""), 6, 4)) : value;
    this.element.className = value || !this.placeholder ? "widgetListItem_activate" : "widgetListItem_noactivate";
    if (this.hidesTitle) this.element.ariaLabel = `${this.title}：${shown || this.placeholder}`;
    render(
      html`
        ${this.hidesTitle ? nothing : html`<span class="widgetListItem_Label">${this.title}</span>`}
        <span class="widgetListItem_widget">${shown || html`<span class="widgetListItem_prompt">${this.placeholder}</span>`}</span>
        <i class="widgetListItem_label2_noactivate"></i>`,
      this.element,
    );
  }
}
