const nearest = 4;
const doubleTap = 300;

/**
 * Lets two fingers or a double tap enlarge what the frame shows, by its style's `--zoom`; the frame itself scrolls. A single
 * tap does something else.
 */
export function zoomable(frame: HTMLElement, onTap: () => void) {
  let zoom = 1;
  const zoomTo = (wanted: number, x: number, y: number) => {
    const next = Math.min(nearest, Math.max(1, wanted));
    const { left, top } = frame.getBoundingClientRect();
    // What lies under the fingers stays there
    const move = (scrolled: number, at: number) => ((scrolled + at) * next) / zoom - at;
    const to = { left: move(frame.scrollLeft, x - left), top: move(frame.scrollTop, y - top) };
    zoom = next;
    frame.style.setProperty("--zoom", String(zoom));
    frame.scrollTo(to);
  };

  let tap: ReturnType<typeof setTimeout> | undefined;
  frame.addEventListener("click", ({ target, clientX, clientY }) => {
    if (target instanceof HTMLButtonElement) return;
    if (tap === undefined) {
      tap = setTimeout(() => {
        tap = undefined;
        onTap();
      }, doubleTap);
      return;
    }
    clearTimeout(tap);
    tap = undefined;
    zoomTo(zoom > 1 ? 1 : 2.5, clientX, clientY);
  });

  let apart = 0;
  const spread = ({ touches: [a, b] }: TouchEvent) =>
    a &&
    b && {
      apart: Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY),
      x: (a.clientX + b.clientX) / 2,
      y: (a.clientY + b.clientY) / 2,
    };
  frame.addEventListener(
    "touchstart",
    (event) => {
      apart = spread(event)?.apart ?? 0;
    },
    { passive: true },
  );
  frame.addEventListener("touchmove", (event) => {
    const fingers = spread(event);
    if (!fingers || !apart) return;
    event.preventDefault();
    zoomTo((zoom * fingers.apart) / apart, fingers.x, fingers.y);
    apart = fingers.apart;
  });
}
