/** A finger that moves further than this does something else, in px. */
const slop = 8;

const patience = 800;

/** Hears of a finger that rests on one of a screen's parts, given by their selector. */
export function onLongPress(screen: HTMLElement, selector: string, press: (part: HTMLElement) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let start: PointerEvent | undefined;
  let hasPressed = false;

  const stop = () => clearTimeout(timer);

  screen.addEventListener("pointerdown", (event) => {
    stop();
    hasPressed = false;
    const part = (event.target as Element).closest<HTMLElement>(selector);
    if (!part || !event.isPrimary) return;
    start = event;
    timer = setTimeout(() => {
      hasPressed = true;
      press(part);
    }, patience);
  });
  screen.addEventListener("pointermove", ({ clientX, clientY }) => {
    if (start && Math.hypot(clientX - start.clientX, clientY - start.clientY) > slop) stop();
  });
  screen.addEventListener("pointerup", stop);
  screen.addEventListener("pointercancel", stop);
  // The finger that rises then taps nothing
  const swallow = (event: MouseEvent) => {
    if (hasPressed) event.stopPropagation();
    hasPressed = false;
  };
  screen.addEventListener("click", swallow, { capture: true });
  // The browser's own menu would come before
  screen.addEventListener("contextmenu", (event) => {
    if ((event.target as Element).closest(selector)) event.preventDefault();
  });
}
