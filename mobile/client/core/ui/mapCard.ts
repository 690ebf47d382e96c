import "../../resources/kit/map.css";
import { html } from "lit-html";

const toggle = (grip: HTMLElement, isFull: boolean) => {
  grip.ariaExpanded = String(isFull);
  grip.ariaLabel = isFull ? "显示一半" : "显示全部";
};

let start = 0;

const onTap = ({ currentTarget }: Event) => {
  const grip = currentTarget as HTMLElement;
  toggle(grip, grip.ariaExpanded !== "true");
};

/** The finger draws the card up or down; a tap does the other of the two. */
const onDown = ({ clientY }: PointerEvent) => {
  start = clientY;
};
const onUp = ({ clientY, currentTarget }: PointerEvent) => {
  const grip = currentTarget as HTMLElement;
  const way = clientY - start;
  // A click follows where the finger has not left the grip
  if (Math.abs(way) > 12) setTimeout(() => toggle(grip, way < 0));
};

/** A list or details over a map, half as high as the map or all of it. A child of `ui-map`. */
export const mapCard = (label: string, content: unknown) => html`
  <section class="ui-mapcard" aria-label=${label}>
    <button type="button" class="ui-mapcard_grip" aria-expanded="false" aria-label="显示全部"
      @click=${onTap} @pointerdown=${onDown} @pointerup=${onUp}></button>
    <div class="ui-scroll">${content}</div>
  </section>`;
