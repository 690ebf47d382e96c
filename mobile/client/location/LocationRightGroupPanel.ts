import "../resources/kit/map.css";
import "./roadMenus.css";
import { html, nothing } from "lit-html";
import { restTaps } from "../../../platform/kit/restTaps";
import * as MyPhoneHandlerManager from "../core/MyPhoneHandlerManager";
import type { PhoneView } from "../core/ui/PhoneView";
import { type PictureName, picture } from "../resources/picture";

/** What opens beside a button of the road map. */
export interface MapMenu {
  readonly label: string;
  readonly icon: PictureName;
  /** Nothing where there is nothing to choose; the button is coloured all the same. */
  template(close: () => void): unknown;
}

/** The buttons "显示" and "上报路况" over the road map. One menu at most is open. */
export class LocationRightGroupPanel {
  private readonly screen: PhoneView;
  private readonly menus: readonly MapMenu[];
  private open: MapMenu | undefined;
  /** How high above the map's lower edge the middle of the menu's button lies. */
  private height = 0;
  private forgetBackKey = () => {};

  constructor(screen: PhoneView, menus: readonly MapMenu[]) {
    this.screen = screen;
    this.menus = menus;
    screen.own(() => this.forgetBackKey());
  }

  template() {
    return html`
      ${this.open ? this.menu(this.open) : nothing}
      <div class="ui-maptools">
        ${this.menus.map(
          (menu) => html`
            <button type="button" aria-expanded=${menu === this.open} @click=${(event: Event) => this.toggle(menu, event)}>
              <img src=${picture(menu.icon)} width="24" height="24" alt="" /><span>${menu.label}</span>
            </button>`,
        )}
      </div>`;
  }

  /** Closes the menu that is open. */
  close() {
    restTaps();
    this.forgetBackKey();
    this.open = undefined;
    this.screen.update();
  }

  private menu(menu: MapMenu) {
    const content = menu.template(() => this.close());
    if (content === nothing) return nothing;
    return html`
      <div class="road_menu">
        <button type="button" class="ui-close" aria-label="关闭" @click=${() => this.close()}></button>
        <div class="road_menu_card" role="group" aria-label=${menu.label} style="--at: ${this.height}px">${content}</div>
      </div>`;
  }

  private toggle(menu: MapMenu, { currentTarget }: Event) {
    const isOpen = menu === this.open;
    this.close();
    if (isOpen) return;
    const button = currentTarget as HTMLElement;
    const { top, height } = button.getBoundingClientRect();
    this.height = (button.closest(".ui-map")?.getBoundingClientRect().bottom ?? 0) - top - height / 2;
    this.open = menu;
    this.forgetBackKey = MyPhoneHandlerManager.addOnceBackHandler(() => this.close());
    this.screen.update();
  }
}
