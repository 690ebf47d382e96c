import "../../resources/kit/photos.css";
import { html, nothing } from "lit-html";

/** Which of several pictures beside each other shows. */
export const pageDots = (count: number, current: number) =>
  count < 2
    ? nothing
    : html`
        <div class="ui-viewer_dots" aria-hidden="true">
          ${Array.from({ length: count }, (_, i) => html`<i aria-current=${i === current}></i>`)}
        </div>`;
