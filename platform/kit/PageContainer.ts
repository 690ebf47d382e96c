import { restTaps } from "./restTaps";

/**
 * How a page comes in: from the right, the left, below or above; the old page leaves on the other side. The one that is
 * further to the right or below lies above the other, which moves more slowly.
 */
export type Slide = "SLIDE" | "SLIDE_REVERSE" | "SLIDE_UP" | "SLIDE_UP_REVERSE";

const duration = 350;
const start = {
  SLIDE: "translateX(100%)",
  SLIDE_REVERSE: "translateX(-30%)",
  SLIDE_UP: "translateY(100%)",
  SLIDE_UP_REVERSE: "translateY(-30%)",
};
const end = {
  SLIDE: start.SLIDE_REVERSE,
  SLIDE_REVERSE: start.SLIDE,
  SLIDE_UP: start.SLIDE_UP_REVERSE,
  SLIDE_UP_REVERSE: start.SLIDE_UP,
};

/** Shows one page at a time and moves from one to the next. */
export class PageContainer {
  readonly element = document.createElement("main");
  private page: HTMLElement | undefined;

  constructor() {
    this.element.className = "ui-pages";
  }

  /** Puts a page in the place of the old one; done when it stands still, however the movement ends. */
  async show(page: HTMLElement, slide?: Slide) {
    const old = this.page;
    this.page = page;
    // What was tapped shows it until its page has left: a quick tap is over before anything is drawn
    old?.querySelector(":focus")?.classList.add("ui-tapped");
    (document.activeElement as HTMLElement | null)?.blur();
    if (old) old.inert = true;
    this.element.append(page);
    if (old && slide && !document.hidden && !matchMedia("(prefers-reduced-motion: reduce)").matches) {
      const endRest = restTaps(duration + 150);
      if (slide.endsWith("REVERSE")) old.style.zIndex = "1";
      const timing = { duration, easing: "ease-in-out", fill: "both" } as const;
      const moves = [
        page.animate({ transform: [start[slide], "none"] }, timing),
        old.animate({ transform: ["none", end[slide]] }, timing),
      ];
      // A tab that is hidden on the way draws no more frames and ends no animation
      const late = new Promise((resolve) => setTimeout(resolve, duration + 150));
      await Promise.race([late, Promise.allSettled(moves.map((move) => move.finished))]);
      for (const move of moves) move.cancel();
      endRest();
    } else if (old) {
      restTaps(duration);
    }
    old?.remove();
  }
}
