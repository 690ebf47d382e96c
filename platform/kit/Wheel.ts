/** As the style sheet has it. */
const rowHeight = 42;
let wheels = 0;

/** A list that turns under the finger, the mouse wheel and the arrow keys. The row in its middle is the choice. */
export class Wheel {
  readonly element = document.createElement("div");
  /** The chosen row, counted from 0. */
  index = -1;
  private readonly id = `wheel${++wheels}`;
  private readonly onRest: () => void;
  private rest: ReturnType<typeof setTimeout> | undefined;

  /** `onRest` runs when the wheel has come to rest on another row. */
  constructor(label: string, texts: readonly string[], index: number, onRest = () => {}) {
    const { element } = this;
    element.className = "ui-wheel";
    element.role = "listbox";
    element.ariaLabel = label;
    element.tabIndex = 0;
    this.onRest = onRest;
    for (const text of texts) this.addRow(text);
    this.choose(index);
    element.addEventListener("scroll", () => this.choose(Math.round(element.scrollTop / rowHeight)));
    element.addEventListener("keydown", (event) => this.onKey(event));
  }

  /** Lengthens or shortens the list at its end. A choice that is no longer there moves to the last row. */
  setTexts(texts: readonly string[]) {
    const { element } = this;
    for (const text of texts.slice(element.children.length)) this.addRow(text);
    if (this.index >= texts.length) this.choose(texts.length - 1);
    while (element.children.length > texts.length) element.lastElementChild?.remove();
  }

  /** Brings the chosen row to the middle, each time that the wheel has come onto the display. */
  show() {
    this.element.scrollTop = this.index * rowHeight;
  }

  private addRow(text: string) {
    const { element } = this;
    const row = document.createElement("div");
    const i = element.children.length;
    row.id = `${this.id}-${i}`;
    row.role = "option";
    row.textContent = text;
    row.addEventListener("click", () => element.scrollTo({ top: i * rowHeight, behavior: "smooth" }));
    element.append(row);
  }

  private choose(index: number) {
    const { element } = this;
    const row = element.children[index];
    if (!row || index === this.index) return;
    element.children[this.index]?.removeAttribute("aria-selected");
    row.ariaSelected = "true";
    element.setAttribute("aria-activedescendant", row.id);
    this.index = index;
    clearTimeout(this.rest);
    this.rest = setTimeout(this.onRest, 150);
  }

  private onKey(event: KeyboardEvent) {
    const last = this.element.children.length - 1;
    const index = {
      ArrowUp: this.index - 1,
      ArrowDown: this.index + 1,
      PageUp: Math.max(0, this.index - 10),
      PageDown: Math.min(last, this.index + 10),
      Home: 0,
      End: last,
    }[event.key];
    if (index === undefined) return;
    event.preventDefault();
    this.choose(index);
    this.show();
  }
}
