import "../../resources/kit/form.css";
import { html, nothing } from "lit-html";

/** The strip at the bottom of a form that is one of several steps; the current one counts from 1. */
export const stepStrip = (steps: readonly string[], current: number) => html`
  <div class="ui-steps">
    ${steps.map(
      (step, i) => html`
        <div aria-current=${i + 1 === current ? "step" : nothing}>
          ${step}<i class=${i < current ? "register_bottom_circle_selected" : "register_bottom_circle"}></i>
        </div>`,
    )}
  </div>`;
