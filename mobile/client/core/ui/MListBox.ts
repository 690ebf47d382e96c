import { ListPicker } from "./ListPicker";
import { MSelectBox } from "./MSelectBox";

interface Options {
  title: string;
  /** Texts with their values. The second is chosen at first: the lists put their usual entry there. */
  items?: readonly (readonly [text: string, value: string])[];
  /** For a choice that speaks for itself, above a list: the title is only read out. */
  hidesTitle?: boolean;
  /** Runs when the picker closes, whether or not another item was chosen. */
  onChange?: () => void;
}

/** A form's row with one of several texts, chosen on a wheel. */
export class MListBox {
  readonly element: HTMLElement;
  readonly title: string;
  private readonly field: MSelectBox;
  private readonly items: { text: string; value: string }[] = [];
  private readonly onChange: (() => void) | undefined;
  private selected = -1;
  /** Built for the items and the choice of the moment. */
  private picker: ListPicker | undefined;

  constructor({ title, items = [], hidesTitle = false, onChange }: Options) {
    this.title = title;
    this.field = new MSelectBox({ title, hidesTitle, onTap: () => this.openPicker() });
    this.element = this.field.element;
    this.element.ariaHasPopup = "dialog";
    for (const [text, value] of items) this.addItem(text, value);
    this.onChange = onChange;
  }

  addItem(text: string, value: string) {
    this.items.push({ text, value });
    this.setSelectedIndex(Math.min(1, this.items.length - 1));
    if (this.items.length === 1) this.fireChange();
  }

  getSelectedIndex() {
    return this.selected;
  }

  /** Calls no handler. */
  setSelectedIndex(index: number) {
    this.selected = index;
    this.field.setValue(this.items[index]?.text ?? "");
    this.picker = undefined;
  }

  getSelectedValue() {
    return this.items[this.selected]?.value ?? "";
  }

  /** Chooses the first item with the value, if there is one. */
  setSelectedValue(value: string) {
    const index = this.items.findIndex((item) => item.value === value);
    if (index >= 0) this.setSelectedIndex(index);
  }

  get typed() {
    return this.selected;
  }
  set typed(index) {
    this.setSelectedIndex(index);
  }

  openPicker() {
    this.picker ??= new ListPicker(
      this.title,
      this.items.map(({ text }) => text),
      this.selected,
      (index) => this.onPickerClosed(index),
    );
    this.picker.show();
  }

  private onPickerClosed(index?: number) {
    if (index !== undefined) this.setSelectedIndex(index);
    this.fireChange();
  }

  private fireChange() {
    this.onChange?.();
    this.element.dispatchEvent(new Event("change", { bubbles: true }));
  }
}
