import "../../resources/kit/tiles.css";
import "pictures/btn.css";
import { html, nothing } from "lit-html";

/** A large tile to choose something by. */
export interface SelectWidget {
  /** The style class of its picture. */
  icon: string;
  title: string;
  subtitle: string;
  /** How much is new. */
  badge?: number;
  /** When that came, as the user reads it. */
  time?: string;
  onTap(): void;
}

export const render = (tiles: readonly SelectWidget[]) => html`
  <div class="home_SelectWidgetList">${tiles.map(tile)}</div>`;

const tile = ({ icon, title, subtitle, badge, time, onTap }: SelectWidget) => html`
  <button type="button" @click=${onTap}>
    <span class="horizontal align_c selectWidget_height">
      <span class="ui-tileicon">
        <i class=${icon}></i>
        ${badge ? html`<span class="selectWidget_tixingdiv"><span class="selectWidget_barNumber">${badge}</span></span>` : nothing}
      </span>
      <span class="boxflex1">
        <span class="selectWidget_name">${title}</span>
        <span class="selectWidget_label">${subtitle}</span>
      </span>
      ${time ? html`<span class="selectWidget_time_div"><span class="selectWidget_time">${time}</span></span>` : nothing}
    </span>
  </button>`;
