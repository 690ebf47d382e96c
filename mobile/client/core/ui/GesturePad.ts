import "../../resources/kit/gesture.css";
import { html, nothing, render } from "lit-html";
import { extend } from "../gesturePattern";

type Spot = readonly [x: number, y: number];

const dots = [0, 1, 2, 3, 4, 5, 6, 7, 8];
const leftOf = (dot: number) => 99 * (dot % 3);
const topOf = (dot: number) => 99 * Math.floor(dot / 3);

/** Nine dots, which a finger joins to a pattern. */
export class GesturePad {
  readonly element = document.createElement("div");
  /** The dots in the order in which the finger has passed them. */
  path: readonly number[] = [];
  /** While a result is shown the pad takes no touch. */
  isResting = false;
  private isWrong = false;
  private readonly onEnd: () => void;

  /** `onEnd` comes when the finger leaves and has passed a dot. */
  constructor(onEnd: () => void) {
    this.onEnd = onEnd;
    const { element } = this;
    element.className = "ui-gesture_pad";
    element.role = "img";
    element.ariaLabel = "手势密码";
    this.draw();
    // Or the browser takes the quick finger for a scroll, whose end eats the next tap
    element.addEventListener("touchstart", (event) => event.preventDefault());
    let finger: number | undefined;
    element.addEventListener("pointerdown", (event) => {
      if (this.isResting || !event.isPrimary) return;
      finger = event.pointerId;
      element.setPointerCapture(finger);
      this.follow(event);
    });
    element.addEventListener("pointermove", (event) => event.pointerId === finger && this.follow(event));
    for (const type of ["pointerup", "pointercancel"] as const)
      element.addEventListener(type, (event) => {
        if (event.pointerId !== finger) return;
        finger = undefined;
        this.draw();
        if (this.path.length) this.onEnd();
      });
  }

  clear() {
    this.path = [];
    this.isWrong = false;
    this.isResting = false;
    this.draw();
  }

  /** Shows that the pattern is wrong until the pad is cleared. */
  reject() {
    this.isWrong = true;
    this.isResting = true;
    this.draw();
  }

  private follow(event: PointerEvent) {
    const { left, top } = this.element.getBoundingClientRect();
    // A quick finger passes several dots between two frames
    const steps = event.getCoalescedEvents?.() ?? [];
    let at: Spot = [0, 0];
    for (const { clientX, clientY } of steps.length ? steps : [event]) {
      at = [clientX - left, clientY - top];
      const [x, y] = at;
      const hit = dots.find((dot) => Math.abs(x - leftOf(dot) - 31) < 30 && Math.abs(y - topOf(dot) - 31) < 30);
      if (hit !== undefined) this.path = extend(this.path, hit);
    }
    this.draw(at);
  }

  private draw(finger?: Spot) {
    const { path } = this;
    const mark = this.isWrong ? "GesturePasswordCircleWrong" : "GesturePasswordCircleSelected";
    const corners = path.map((dot) => [leftOf(dot) + 31.5, topOf(dot) + 31.5]);
    render(
      html`
        ${dots.map((dot) => html`<i class="GesturePasswordCircle${dot} ${path.includes(dot) ? mark : ""}"></i>`)}
        <svg width="261" height="261" fill="none" stroke=${this.isWrong ? "#dd2929" : "#5e9ecd"} stroke-width="8" stroke-linejoin="round">
          <polyline points=${path.length ? [...corners, ...(finger ? [finger] : [])].join(" ") : nothing} />
        </svg>`,
      this.element,
    );
  }
}
