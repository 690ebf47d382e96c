import "../resources/kit/list.css";
import "./user.css";
import { html } from "lit-html";
import { orgName } from "../core/MobileConstants";
import { PhoneView } from "../core/ui/PhoneView";
import { preamble, sections, title } from "./termsOfService";

const ordinals = ["一", "二", "三", "四", "五", "六", "七", "八", "九", "十", "十一", "十二"];

/** The terms of service, to be read before registering and at any time later. */
export class SetupServeProtocolView extends PhoneView {
  protected override getTitle() {
    return "服务协议";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad" tabindex="0">
        <article class="ui-card ui-pad">
        <p class="align_all color5b5b5b marginBottom15">《${title}》</p>
        <p class="align_all color5b5b5b">【首部及导言】</p>
        <p class="align_all color5b5b5b">欢迎您使用${orgName}！</p>
        <div class="register_protocal_contant">
          <p>${preamble}</p>
          ${sections.map(
            ({ heading, clauses }, i) => html`
              <h2>${ordinals[i]}、【${heading}】</h2>
              ${clauses.map((clause, j) => [clause].flat().map((text, k) => html`<p>${i + 1}.${j + 1}${k ? `.${k}` : ""} ${text}</p>`))}`,
          )}
        </div>
        </article>
      </div>`;
  }
}
