/** The nearest box that a finger scrolls by moving so; none where the page keeps the finger for itself. */
function findBox(box: HTMLElement, x: number, y: number): HTMLElement | null {
  const { touchAction, overflow } = getComputedStyle(box);
  const isSideways = Math.abs(x) > Math.abs(y);
  const [isFree, scrolls, way, at, end] = isSideways
    ? [/auto|x|right/, /^auto/, x, box.scrollLeft, box.scrollWidth - box.clientWidth]
    : [/auto|y/, /auto$/, y, box.scrollTop, box.scrollHeight - box.clientHeight];
  if (!isFree.test(touchAction)) return null;
  const canScroll = scrolls.test(overflow) && (way < 0 ? at > 0 : at < end - 1);
  return canScroll ? box : box.parentElement && findBox(box.parentElement, x, y);
}

/** On the desk the mouse is a finger: a drag scrolls, runs on by half a page at most, snaps, and isn't a click. */
export function mouseAsFinger(app: Window) {
  let at: MouseEvent | undefined;
  /** What it scrolls: null where it moves without, undefined as long as it can still tap. */
  let box: HTMLElement | null | undefined;
  let [x, y] = [0, 0];
  app.addEventListener("mousedown", (event) => {
    box = undefined;
    at = (event.target as Element).closest("input, textarea, select") ? undefined : event; // there it marks text
  });
  for (const type of ["selectstart", "dragstart"]) app.addEventListener(type, (event) => at && event.preventDefault());
  app.addEventListener("mousemove", (event) => {
    if (!at || !event.buttons) return;
    [x, y] = [at.clientX - event.clientX, at.clientY - event.clientY];
    if (!box && Math.hypot(x, y) < 8) return; // it still taps
    box ??= findBox(at.target as HTMLElement, x, y);
    at = box ? event : undefined;
    if (!box) return;
    const { overflow } = getComputedStyle(box);
    [x, y] = [overflow === "hidden auto" ? 0 : x, overflow === "auto hidden" ? 0 : y];
    box.style.scrollSnapType = "none";
    box.scrollBy(x, y);
  });
  app.addEventListener("mouseup", () => {
    at = undefined;
    if (!box) return;
    const run = (step: number, size: number) => Math.max(-size / 2, Math.min(step * 16, size / 2));
    const [left, top] = [box.scrollLeft + run(x, box.clientWidth), box.scrollTop + run(y, box.clientHeight)];
    box.scrollBy({ left: 1, top: 1, behavior: "smooth" });
    box.style.scrollSnapType = ""; // what moves already doesn't jump to where it snaps
    box.scrollTo({ left, top, behavior: "smooth" });
  });
  const swallow = (event: MouseEvent) => {
    if (box === undefined || !event.detail) return;
    event.preventDefault();
    event.stopPropagation();
  };
  app.addEventListener("click", swallow, true);
}
