import { html } from "lit-html";
import { CarFields } from "./CarFields";
import { MDateBox } from "./MDateBox";

const car = new CarFields();
const known = new CarFields();
known.fill({ hphm: "特A8K356", hpzl: "02", clsbdh: "LVNHT000000123456" });
const ofProvince = new CarFields({ ofProvince: true });
const day = new MDateBox({ title: "车辆注册日期" });

export default {
  Empty: () => html`<form>${car.elements}</form>`,
  "With a known vehicle": () => html`<form>${known.elements}</form>`,
  "ofProvince, as one card with a day between": () => html`
    <form class="EditWidgetList">
      ${ofProvince.plate.element}${ofProvince.type.element}${day.element}${ofProvince.code.element}
    </form>`,
  "What is wrong is said": () => html`
    <button type="button" class="ui-button"
      @click=${() => ofProvince.checkPlate() && day.check() && ofProvince.checkCode()}>查询</button>`,
};
