interface Options {
  /** How large a double tap makes it. */
  zoomTo?: () => number;
  onZoom?: (zoom: number) => void;
  /** After a single tap, once no second has followed. */
  onTap?: () => void;
  /** A mouse has pushed what isn't enlarged to one side: 1 or -1. */
  onPush?: (direction: number) => void;
}

/** Lets two fingers or a double tap enlarge what the frame shows, by its style's `--zoom`; the frame itself scrolls. */
export function zoomable(frame: HTMLElement, { zoomTo = () => 2.5, onZoom, onTap, onPush }: Options) {
  let zoom = 1;
  const change = (wanted: number, x: number, y: number) => {
    const next = Math.min(Math.max(1, wanted), Math.max(4, zoomTo()));
    const { left, top } = frame.getBoundingClientRect();
    // What lies under the fingers stays there
    const move = (scrolled: number, at: number) => ((scrolled + at) * next) / zoom - at;
    const to = { left: move(frame.scrollLeft, x - left), top: move(frame.scrollTop, y - top) };
    zoom = next;
    frame.style.setProperty("--zoom", String(zoom));
    frame.scrollTo(to);
    onZoom?.(zoom);
  };

  let pressed = { x: 0, y: 0 };
  frame.addEventListener("pointerdown", ({ clientX, clientY }) => {
    pressed = { x: clientX, y: clientY };
  });

  let tap: ReturnType<typeof setTimeout> | undefined;
  frame.addEventListener("click", ({ target, clientX, clientY }) => {
    // Only a mouse clicks after it has moved
    const [left, top] = [pressed.x - clientX, pressed.y - clientY];
    if (Math.hypot(left, top) > 10) {
      if (zoom > 1) frame.scrollBy({ left, top, behavior: "smooth" });
      else onPush?.(Math.sign(left));
      return;
    }
    if (target instanceof HTMLButtonElement) return;
    if (tap === undefined) {
      const end = () => {
        tap = undefined;
        onTap?.();
      };
      tap = setTimeout(end, onTap ? 300 : 800);
      return;
    }
    clearTimeout(tap);
    tap = undefined;
    change(zoom > 1 ? 1 : zoomTo(), clientX, clientY);
  });

  let apart = 0;
  const spread = ({ touches: [a, b] }: TouchEvent) => {
    if (!a || !b) return;
    const [x, y] = [a.clientX - b.clientX, a.clientY - b.clientY];
    return { apart: Math.hypot(x, y), x: a.clientX - x / 2, y: a.clientY - y / 2 };
  };
  frame.addEventListener("touchstart", (event) => {
    apart = spread(event)?.apart ?? 0;
  });
  frame.addEventListener("touchmove", (event) => {
    const fingers = spread(event);
    if (!fingers || !apart) return;
    event.preventDefault();
    change((zoom * fingers.apart) / apart, fingers.x, fingers.y);
    apart = fingers.apart;
  });
}
