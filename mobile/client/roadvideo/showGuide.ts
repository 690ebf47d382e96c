import "./cameras.css";
import { html, render } from "lit-html";
import type { ViewName } from "../core/places";
import { coverPage } from "../core/ui/coverPage";
import { type PictureName, picture } from "../resources/picture";
import { markShown, wasShown } from "./GuideView";

/** Shows what a screen is for, over the whole of it and once on each phone. Then, or else at once, comes the next step. */
export function showGuide(view: ViewName, drawing: PictureName, text: string, next = () => {}) {
  if (wasShown(view)) return next();
  markShown(view);
  const guide = document.createElement("div");
  const remove = () => {
    release();
    guide.remove();
  };
  const close = () => {
    remove();
    next();
  };
  const release = coverPage(close, { onLeave: remove });
  render(
    html`
      <button type="button" class="camera_guide" aria-label=${`${text}。继续`} @click=${close}>
        <img src=${picture(drawing)} alt="" />
      </button>`,
    guide,
  );
  document.body.append(guide);
  guide.querySelector("button")?.focus();
}
