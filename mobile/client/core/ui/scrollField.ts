import type { PhoneView } from "./PhoneView";

/** How far the user has scrolled down a screen that shows its content at once, for `keepTyped`. */
export const scrollField = ({ element }: PhoneView) => ({
  get typed() {
    return element.querySelector(".ui-scroll")?.scrollTop ?? 0;
  },
  set typed(top: number) {
    // There is nothing to scroll before the screen stands on the display
    const observer = new ResizeObserver(() => {
      element.querySelector(".ui-scroll")?.scrollTo(0, top);
      observer.disconnect();
    });
    observer.observe(element);
  },
});
