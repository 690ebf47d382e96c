/** A finger that moves at least 100 px to the right and at most 80 px up or down. */
export function onSwipeRight(element: HTMLElement, swipe: () => void) {
  let start: PointerEvent | undefined;
  element.addEventListener("pointerdown", (event) => {
    // With a mouse the same movement selects text, and on a film's time line it is meant for that
    const isMeant = event.pointerType !== "mouse" && !(event.target as Element).matches("[type=range]");
    start = event.isPrimary && isMeant ? event : undefined;
  });
  element.addEventListener("pointerup", (event) => {
    // A dialog that has come meanwhile keeps the page out of reach
    if (!start || !event.isPrimary || element.closest("[inert]")) return;
    const [x, y] = [event.pageX - start.pageX, event.pageY - start.pageY];
    if (x >= 100 && Math.abs(y) <= 80 && event.pageX >= 10 && event.pageY >= 10) swipe();
  });
  // The browser has taken the finger away, to scroll
  element.addEventListener("pointercancel", () => {
    start = undefined;
  });
}
