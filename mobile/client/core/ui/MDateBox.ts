import "../../resources/kit/list.css";
import { html, render } from "lit-html";
import * as DateUtil from "../util/DateUtil";
import { DatePicker } from "./DatePicker";
import * as MessageDialog from "./MessageDialog";
import { MSelectBox } from "./MSelectBox";

interface Options {
  title: string;
  /** For a date that is never missing: a plain row of a group, whose picker has no "清除". */
  compactMode?: boolean;
  /** Runs when the picker closes with a date, also with the same one. */
  onChange?: () => void;
}

/** A form's row with a day, chosen on wheels. It is the city's day, wherever the phone is. */
export class MDateBox {
  readonly element: HTMLElement;
  readonly title: string;
  private readonly compactMode: boolean;
  private readonly onChange: (() => void) | undefined;
  private readonly show: (day: string) => void;
  private date: Date | undefined;

  constructor({ title, compactMode = false, onChange }: Options) {
    this.title = title;
    this.compactMode = compactMode;
    this.onChange = onChange;
    if (compactMode) {
      const row = document.createElement("button");
      row.type = "button";
      row.className = "ui-row";
      row.addEventListener("click", () => this.openPicker());
      this.element = row;
      this.show = (day) =>
        render(html`${title}<span class="ui-row_value"><b>${day}</b></span><i class="icon_arrow"></i>`, row);
    } else {
      const field = new MSelectBox({ title, placeholder: "选择日期", onTap: () => this.openPicker() });
      this.element = field.element;
      this.show = (day) => field.setValue(day);
    }
    this.element.ariaHasPopup = "dialog";
    this.setValue(undefined);
  }

  getValue() {
    return this.date;
  }

  /** The day as "yyyy-MM-dd"; empty while none is chosen. */
  getDay() {
    return this.date ? DateUtil.format("yyyy-MM-dd", this.date) : "";
  }

  /** Calls no handler. */
  setValue(date: Date | undefined) {
    this.date = date;
    this.show(this.getDay());
  }

  get typed() {
    return this.date;
  }
  set typed(date) {
    this.setValue(date);
  }

  /** Whether a day is chosen; leads to the choice where not. */
  check() {
    if (!this.date) MessageDialog.alert(`请选择${this.title}`, () => this.openPicker());
    return this.date !== undefined;
  }

  openPicker() {
    new DatePicker({
      title: this.title,
      date: this.date,
      canClear: !this.compactMode,
      onClose: (date) => this.onPicked(date),
    }).show();
  }

  private onPicked(date: Date | undefined) {
    this.setValue(date);
    if (date) this.onChange?.();
    this.element.dispatchEvent(new Event("change", { bubbles: true }));
  }
}
