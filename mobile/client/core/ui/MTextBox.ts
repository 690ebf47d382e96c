import "../../resources/kit/form.css";
import { html, render } from "lit-html";
import { picture } from "../../resources/picture";
import * as FieldCheck from "../util/FieldCheck";
import * as MessageDialog from "./MessageDialog";

interface Options {
  /** Stands before the field and in messages about it. "车牌号码-特" says in "特" what the text begins with. */
  title: string;
  /** Shows while the field is empty; "请输入" and the title if left out. */
  placeholder?: string;
  /** "tel" brings up the number keys, also for codes and cards; "decimal" those with a point, for yuan. */
  type?: "text" | "tel" | "decimal" | "password";
  maxLength?: number;
  /** What the phone may offer to fill in. */
  autocomplete?: AutoFill;
  /** Turns small letters into capitals. */
  capitals?: boolean;
  /** Tidies the text when the user leaves the field; meanwhile it stays as typed. */
  format?: (text: string) => string;
  /** Shows a question mark, for a picture of where the number is found. */
  onHelp?: () => void;
  /** Shows a cross that empties the field. */
  clearable?: boolean;
  /** What stands between the title and the field, and at the end of the row. */
  before?: unknown;
  after?: unknown;
}

let fields = 0;

/**
 * A form's row with a line of text. While the user types, the text is his: changing it then would spoil what an input
 * method is composing. In a `<form>`, Enter goes on to the next field, and from the last one it sends the form.
 */
export class MTextBox {
  readonly element = document.createElement("div");
  readonly title: string;
  private readonly input = document.createElement("input");
  private readonly hint = document.createElement("span");
  private readonly format: (text: string) => string;
  private masked: { text: string; value: string } | undefined;

  constructor(options: Options) {
    const { title, type = "text", capitals, clearable, onHelp } = options;
    const { input, hint } = this;
    const [name = "", start] = title.split("-");
    this.title = name;
    this.format = capitals ? (text) => text.toUpperCase() : (options.format ?? ((text) => text));

    input.id = `field${++fields}`;
    input.type = type === "decimal" ? "text" : type;
    input.inputMode = type === "tel" ? "numeric" : type === "decimal" ? "decimal" : "text";
    input.autocomplete = options.autocomplete ?? "off";
    input.autocapitalize = capitals ? "characters" : "off";
    input.spellcheck = false;
    if (options.maxLength) input.maxLength = options.maxLength;
    if (capitals) input.style.textTransform = "uppercase";
    hint.className = "controlplaceholder";
    const prompt = options.placeholder ?? `请输入${title}`;
    hint.textContent = prompt;
    // Letters and digits are half as wide
    this.element.style.setProperty("--length", String(prompt.replace(/[ -~]{2}/g, "一").length));

    render(
      html`
        <label class="widgetListItem_Label" for=${input.id}>${name}${start && html`：<b>${start}</b>`}</label>
        ${options.before}
        <div class="widgetListItem_widget">${input}${hint}</div>
        ${
          onHelp &&
          html`
            <button type="button" class="widgetListItem_CLSBDH_wh" aria-label="在哪里找到${name}" @click=${onHelp}>
              <img src=${picture("images/core/help.png")} width="24" height="24" alt="" />
            </button>`
        }
        ${
          clearable &&
          html`
            <button type="button" class="widgetListItem_CLSBDH_wh widgetListItem_clear" aria-label="清空" @click=${() => this.clear()}>
              <img src=${picture("images/core/clear.png")} width="20" height="20" alt="" />
            </button>`
        }
        ${options.after}`,
      this.element,
    );
    this.refreshPlaceholder();

    input.addEventListener("focus", () => this.onFocus());
    input.addEventListener("change", () => this.setText(this.format(input.value)));
    input.addEventListener("blur", () => this.masked && this.isBlank() && this.setValue(this.masked.text));
    input.addEventListener("keydown", (event) => this.onKey(event));
    if (type === "tel" || capitals) input.addEventListener("beforeinput", (event) => this.takeNumber(event));
    for (const type of ["input", "keyup", "blur"]) input.addEventListener(type, () => this.refreshPlaceholder());
  }

  /** The text in its final form, even while the user still types. A masked text stands for the value behind it. */
  getText() {
    const { value } = this.input;
    return this.format(value === this.masked?.text ? this.masked.value : value);
  }

  isBlank() {
    return FieldCheck.isBlank(this.input.value);
  }

  /** Shows a text just as it is. */
  setText(text: string) {
    this.input.value = text;
    this.refreshPlaceholder();
  }

  /** Shows a text as if the user had typed it and left the field. */
  setValue(text: string) {
    if (text === this.input.value) return;
    this.setText(text);
    this.input.dispatchEvent(new Event("change", { bubbles: true }));
  }

  /**
   * Shows a masked text that stands for a value. Nobody can edit it, so the field is empty while the user is in it; when
   * he leaves it empty, the old value holds.
   */
  setMasked(text: string, value: string) {
    this.masked = { text, value };
    this.setText(text);
  }

  /** Just what stands in the field. */
  get typed() {
    return this.input.value;
  }
  set typed(text) {
    this.setText(text || this.masked?.text || "");
  }

  focus() {
    this.input.focus();
  }

  /** Says that something is wrong with the text, and leads back to it. */
  showError(message = `请输入正确的${this.title}！`) {
    MessageDialog.alert(message, () => this.focus());
  }

  private clear() {
    this.setText("");
    this.input.dispatchEvent(new Event("input", { bubbles: true }));
    this.focus();
  }

  private refreshPlaceholder() {
    const blank = this.isBlank();
    this.hint.hidden = !blank;
    this.element.className = blank ? "widgetListItem_noactivate" : "widgetListItem_activate";
  }

  private onFocus() {
    if (this.input.value === this.masked?.text) this.setText("");
    this.hint.hidden = true;
    this.input.enterKeyHint = this.nextInput() ? "next" : "go";
  }

  /** Who copies a number may bring blanks. Cut to the field's length with them, it would be another one. */
  private takeNumber(event: InputEvent) {
    const number = event.data?.replace(/[\s-]/g, "");
    if (!number || number === event.data || event.isComposing) return;
    event.preventDefault();
    const { input } = this;
    input.setRangeText(number, input.selectionStart ?? 0, input.selectionEnd ?? 0, "end");
    if (input.maxLength > 0) input.value = input.value.slice(0, input.maxLength);
    input.dispatchEvent(new Event("input", { bubbles: true }));
  }

  private onKey(event: KeyboardEvent) {
    const next = this.nextInput();
    if (event.key !== "Enter" || event.isComposing || !next) return;
    event.preventDefault();
    next.focus();
  }

  private nextInput() {
    const inputs = [...(this.input.form?.querySelectorAll<HTMLInputElement>(".widgetListItem_widget input") ?? [])];
    return inputs[inputs.indexOf(this.input) + 1];
  }
}
