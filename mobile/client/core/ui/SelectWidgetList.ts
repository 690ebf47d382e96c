import "../../resources/kit/tiles.css";
import "pictures/btn.css";
import { html, nothing, render } from "lit-html";
import type { DirectiveResult } from "lit-html/directive.js";

/** A large tile to choose something by. */
export interface SelectWidget {
  /** The style class of its picture. */
  icon: string;
  title: string;
  /** Text, or the server's markup from `cleanHtml`. */
  subtitle: string | DirectiveResult;
  /** How much is new. */
  badge?: number;
  /** When that came, as the user reads it. */
  time?: string;
  onTap(): void;
}

/** A list of large tiles. In a new order they glide to their places. */
export class SelectWidgetList {
  readonly element = document.createElement("div");
  private tiles: readonly SelectWidget[] = [];

  constructor() {
    this.element.className = "home_SelectWidgetList";
  }

  show(tiles: readonly SelectWidget[]) {
    // Most changes are within the tiles. Only a new order is worth measuring them
    const isMoving =
      tiles.some(({ title }, i) => title !== this.tiles[i]?.title) &&
      !matchMedia("(prefers-reduced-motion: reduce)").matches;
    const before = isMoving ? this.measure() : undefined;
    this.tiles = tiles;
    render(tiles.map(template), this.element);
    if (!before) return;
    for (const [title, { tile, top }] of this.measure()) {
      const way = (before.get(title)?.top ?? top) - top;
      if (way) tile.animate({ translate: [`0 ${way}px`, "0 0"] }, { duration: 240, easing: "ease-in-out" });
    }
  }

  private measure() {
    const tiles = Array.from(this.element.children as HTMLCollectionOf<HTMLElement>);
    return new Map(tiles.map((tile, i) => [this.tiles[i]?.title, { tile, top: tile.offsetTop }]));
  }
}

const template = ({ icon, title, subtitle, badge, time, onTap }: SelectWidget) => html`
  <button type="button" @click=${onTap}>
    <span class="horizontal align_c selectWidget_height">
      <span class="ui-tileicon">
        <i class=${icon}></i>
        ${badge ? html`<span class="selectWidget_tixingdiv"><span class="selectWidget_barNumber" role="img" aria-label="${badge}条新消息">${badge}</span></span>` : nothing}
      </span>
      <span class="boxflex1 selectWidget_text">
        <span class="selectWidget_name">${title}</span>
        ${subtitle === title ? nothing : html`<span class="selectWidget_label">${subtitle}</span>`}
        ${time ? html`<span class="selectWidget_time">${time}</span>` : nothing}
      </span>
    </span>
  </button>`;
