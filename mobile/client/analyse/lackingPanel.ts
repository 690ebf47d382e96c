import "../resources/kit/list.css";
import "./analyse.css";
import { html } from "lit-html";

const texts = {
  licence: ["您还没登记驾驶证！", "您可通过“我”->“我的驾照”来登记驾驶证信息，登记成功后即可进行驾驶证信息管理。"],
  vehicle: ["您还没收藏车辆！", "您可通过“我”->“车辆收藏”来添加收藏车辆，收藏成功即可进行车辆状态管理。"],
} as const;

/** Tells a user why there is nothing to analyse, and how he changes that. */
export function lackingPanel(what: keyof typeof texts) {
  const [title, text] = texts[what];
  return html`<section class="ui-card analyse_text"><h2><b>${title}</b></h2><p>${text}</p></section>`;
}
