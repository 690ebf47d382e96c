import { html, render } from "lit-html";
import * as MobileConstants from "../MobileConstants";
import * as MyFactoryImpl from "../MyFactoryImpl";
import { HomePlace } from "../places";

/** The prefix that was last chosen on `SetupProvinceDetailView`. */
export const carBelong = MyFactoryImpl.slot<string>("carBelong", "SetupProvinceDetailView");
/** The prefix was just chosen; a form that fills in a known plate then leaves it as it is. */
export const isFromCarBelong = MyFactoryImpl.slot<true>("isFromCarBelong", "SetupProvinceDetailView");
/** That screen offers only the prefixes of vehicles that may be registered. */
export const provinceDetail = MyFactoryImpl.slot<boolean>("ProvinceDetail", "SetupProvinceDetailView");

/** A plate's province and city, before the field with the rest. A tap leads to the choice of all. */
export class ProvincePanel {
  readonly element = document.createElement("button");
  private prefix = "";

  constructor({ detail = false } = {}) {
    this.element.type = "button";
    this.element.className = "provinceWidget ui-touch";
    this.element.addEventListener("click", () => {
      provinceDetail.put(detail);
      MyFactoryImpl.goTo(new HomePlace("SetupProvinceDetailView"));
    });
    this.setPrefix(carBelong.get() ?? MobileConstants.defaultPlatePrefix);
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
}
