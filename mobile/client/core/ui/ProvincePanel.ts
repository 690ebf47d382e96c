import { html, render } from "lit-html";
import * as MobileConstants from "../MobileConstants";
import * as MyFactoryImpl from "../MyFactoryImpl";
import { HomePlace } from "../places";

/** What a form wants from `SetupProvinceDetailView`: the prefix that it has now, and whether only those of vehicles that
 * may be registered. */
export const provinceDetail = MyFactoryImpl.slot<{ prefix: string; detail: boolean }>("provinceDetail");
/** What the user has chosen there, for the form that asked. */
export const carBelong = MyFactoryImpl.slot<string>("carBelong");

/**
 * A plate's province and city, before the field with the rest. A tap leads to the choice of all; the form gets it, and what
 * was typed, through `keepTyped`.
 */
export class ProvincePanel {
  readonly element = document.createElement("button");
  private prefix = "";
  private hasAsked = false;

  constructor({ detail = false } = {}) {
    this.element.type = "button";
    this.element.className = "provinceWidget ui-touch";
    this.element.addEventListener("click", () => {
      this.hasAsked = true;
      carBelong.take();
      provinceDetail.put({ prefix: this.prefix, detail });
      MyFactoryImpl.goTo(new HomePlace("SetupProvinceDetailView"));
    });
    this.setPrefix(MobileConstants.defaultPlatePrefix);
  }

  getPrefix() {
    return this.prefix;
  }

  setPrefix(prefix: string) {
    this.prefix = prefix;
    this.element.ariaLabel = `车辆归属地 ${prefix}`;
    render(
      html`<span class="provinceWidget_text">${prefix}</span><i class="widgetListItem_label2_noactivate"></i>`,
      this.element,
    );
  }

  get typed() {
    return { prefix: this.prefix, hasAsked: this.hasAsked };
  }
  set typed({ prefix, hasAsked }) {
    this.setPrefix((hasAsked && carBelong.take()) || prefix);
  }
}
