/** How far a list must be pulled to load anew, and how wide it stays open meanwhile, in px. */
const distance = 50;

/** A finger that moves less than this still taps. */
const slop = 8;

/** The list follows the finger, and ever less the further it goes. */
const stretch = (way: number) => way / (1.6 + way / 200);

/**
 * Lets the user pull a screen's list down beyond its top. What moves is the list's first child; its `data-pull` is
 * "near", then "far" enough to load, then "loading" until `load` is done.
 */
export function onPullDown(screen: HTMLElement, load: () => Promise<unknown>) {
  let start: PointerEvent | undefined;
  /** What the finger holds. */
  let page: HTMLElement | undefined;
  let loading = false;

  const listOf = (event: Event) => (event.target as Element).closest<HTMLElement>(".ui-scroll");

  screen.addEventListener("pointerdown", (event) => {
    start = event.isPrimary && !loading && listOf(event)?.scrollTop === 0 ? event : undefined;
  });
  screen.addEventListener("pointermove", (event) => {
    if (!start || !event.isPrimary) return;
    const [x, y] = [event.clientX - start.clientX, event.clientY - start.clientY];
    if (!page) {
      if (Math.hypot(x, y) < slop) return;
      const list = listOf(start);
      if (!list || y <= Math.abs(x)) {
        // Up and aside the finger is the browser's
        start = undefined;
        return;
      }
      page = list.firstElementChild as HTMLElement;
      // Where it leaves, it taps nothing
      list.setPointerCapture(event.pointerId);
    }
    move(page, stretch(Math.max(0, y)));
  });
  // Before it scrolls, the browser asks here
  screen.addEventListener("touchmove", (event) => page && event.cancelable && event.preventDefault(), {
    passive: false,
  });
  screen.addEventListener("pointerup", () => release(page?.dataset.pull === "far"));
  screen.addEventListener("pointercancel", () => release(false));

  function move(page: HTMLElement, offset: number) {
    page.style.translate = `0 ${offset}px`;
    page.dataset.pull = offset > distance ? "far" : "near";
  }

  async function release(isFar: boolean) {
    const released = page;
    start = page = undefined;
    if (!released) return;
    try {
      if (!isFar) return;
      loading = true;
      released.style.translate = `0 ${distance}px`;
      released.dataset.pull = "loading";
      await load();
    } finally {
      loading = false;
      released.style.translate = "";
      delete released.dataset.pull;
    }
  }
}
