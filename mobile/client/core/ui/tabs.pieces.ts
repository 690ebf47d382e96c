import { html } from "lit-html";
import { filters, tabs } from "./tabs";

const few = ["待审核", "审核通过", "不通过"];
const many = ["全部", "交易完成", "交易确认中", "交易失败", "已退款"];
const kinds = ["全部", "闯红灯", "违法停车", "不按导向车道行驶"];
let [one = "", other = "", kind = ""] = [few[0], many[1], kinds[0]];

export default {
  "One list or the other": (update: () => void) =>
    tabs(few, one, (name) => {
      one = name;
      update();
    }),
  "Many scroll": (update: () => void) =>
    tabs(many, other, (name) => {
      other = name;
      update();
    }),
  "Filters: the same list with less in it": (update: () => void) =>
    html`<div class="ui-pad">${filters(
      "违法类型",
      kinds,
      (name) => name === kind,
      (name) => {
        kind = name;
        update();
      },
    )}</div>`,
};
