const rowHeight = 42;
let wheels = 0;

/** A list that turns under the finger, the mouse wheel and the arrow keys. The row in its middle is the choice. */
export class Wheel {
  readonly element = document.createElement("div");
  /** The row in the middle, counted from 0. */
  index = -1;
  private readonly id = `wheel${++wheels}`;

  constructor(label: string, texts: readonly string[]) {
    const { element } = this;
    element.className = "ui-wheel";
    element.role = "listbox";
    element.ariaLabel = label;
    element.tabIndex = 0;
    this.setRows(texts);
    element.addEventListener("scroll", () => this.choose(Math.round(element.scrollTop / rowHeight)));
    element.addEventListener("keydown", (event) => this.onKey(event));
    element.addEventListener("click", ({ target }) => {
      const row = [...element.children].indexOf(target as Element);
      if (row >= 0) element.scrollTo({ top: row * rowHeight, behavior: "smooth" });
    });
  }

  setRows(texts: readonly string[]) {
    const rows = texts.map((text, i) => {
      const row = document.createElement("div");
      row.id = `${this.id}-${i}`;
      row.role = "option";
      row.textContent = text;
      return row;
    });
    this.element.replaceChildren(...rows);
  }

  /** Brings a row to the middle. The wheel must stand on the display. */
  turnTo(index: number) {
    this.element.scrollTop = index * rowHeight;
    this.choose(index);
  }

  private choose(index: number) {
    const { element } = this;
    const row = element.children[Math.max(0, Math.min(index, element.children.length - 1))];
    if (!row || row.ariaSelected) return;
    element.children[this.index]?.removeAttribute("aria-selected");
    row.ariaSelected = "true";
    element.setAttribute("aria-activedescendant", row.id);
    this.index = [...element.children].indexOf(row);
  }

  private onKey(event: KeyboardEvent) {
    const last = this.element.children.length - 1;
    const target = {
      ArrowUp: this.index - 1,
      ArrowDown: this.index + 1,
      PageUp: this.index - 3,
      PageDown: this.index + 3,
      Home: 0,
      End: last,
    }[event.key];
    if (target === undefined) return;
    event.preventDefault();
    this.turnTo(Math.max(0, Math.min(target, last)));
  }
}
