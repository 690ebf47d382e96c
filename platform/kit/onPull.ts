/** How far a list must be pulled to load, and how wide it stays open meanwhile, in px. */
const distance = 56;

/** A finger that moves less than this still taps. */
const slop = 8;

/** The list follows the finger, and ever less the further it goes. */
const stretch = (way: number) => way / (1.6 + way / 200);

/** Pulled a little; "far" enough to load when the finger leaves; "loading" until that is done. */
export type PullState = "near" | "far" | "loading";

export interface Pull {
  /** What is said beside the list, and a second line in small letters. */
  text(state: PullState): readonly [text: string, note?: string];
  load(): Promise<unknown>;
}

/**
 * Lets the user pull a screen's lists down beyond their top and up past their end. What moves is the list's first child,
 * which holds all of it.
 */
export function onPull(screen: HTMLElement, { top, end }: { top?: Pull; end?: Pull }) {
  let start: PointerEvent | undefined;
  /** What the finger holds. */
  let held: HeldList | undefined;
  let loading = false;

  const listOf = (event: Event) => (event.target as Element).closest<HTMLElement>(".ui-scroll");

  screen.addEventListener("pointerdown", (event) => {
    start = event.isPrimary && !loading && !held ? event : undefined;
  });
  screen.addEventListener("pointermove", (event) => {
    if (!start || !event.isPrimary) return;
    const [x, y] = [event.clientX - start.clientX, event.clientY - start.clientY];
    if (!held) {
      if (Math.hypot(x, y) < slop) return;
      const list = listOf(start);
      const page = list?.firstElementChild;
      const isAtTop = list && list.scrollTop <= 0;
      const isAtEnd = list && list.scrollTop + list.clientHeight >= list.scrollHeight - 1;
      const pull = y > 0 ? isAtTop && top : isAtEnd && end;
      if (!pull || !(page instanceof HTMLElement) || Math.abs(y) <= Math.abs(x)) {
        // Everywhere else the finger is the browser's
        start = undefined;
        return;
      }
      held = new HeldList(page, pull, y > 0 ? 1 : -1);
      // Where it leaves, it taps nothing
      list?.setPointerCapture(event.pointerId);
    }
    held.move(stretch(Math.max(0, y * held.direction)));
  });
  // Before it scrolls, the browser asks here
  screen.addEventListener("touchmove", (event) => held && event.cancelable && event.preventDefault(), {
    passive: false,
  });
  screen.addEventListener("pointerup", () => release(true));
  screen.addEventListener("pointercancel", () => release(false));

  async function release(isMeant: boolean) {
    const released = held;
    start = held = undefined;
    if (!released) return;
    try {
      if (!isMeant || !released.isFar) return;
      loading = true;
      await released.load();
    } finally {
      loading = false;
      released.letGo();
    }
  }
}

/** A list on its way, with the line that comes into sight beside it. */
class HeldList {
  readonly direction: 1 | -1;
  isFar = false;
  private readonly page: HTMLElement;
  private readonly pull: Pull;
  private readonly line = document.createElement("div");

  constructor(page: HTMLElement, pull: Pull, direction: 1 | -1) {
    this.page = page;
    this.pull = pull;
    this.direction = direction;
    this.line.className = direction > 0 ? "ui-pull" : "ui-pull ui-pull_end";
    this.line.role = "status";
    page.classList.add("ui-pulled");
    page.append(this.line);
  }

  move(offset: number) {
    this.isFar = offset > distance;
    this.show(this.isFar ? "far" : "near", offset);
  }

  load() {
    this.show("loading", distance);
    return this.pull.load();
  }

  letGo() {
    this.page.style.translate = "";
    this.line.remove();
  }

  private show(state: PullState, offset: number) {
    this.page.style.translate = `0 ${offset * this.direction}px`;
    if (this.line.dataset.pull === state) return;
    this.line.dataset.pull = state;
    const [text, note = ""] = this.pull.text(state);
    const name = document.createElement("b");
    name.textContent = text;
    const lines = document.createElement("p");
    lines.append(name, note);
    this.line.replaceChildren(lines);
  }
}
