import "../resources/kit/list.css";
import "./hljs.css";
import { html } from "lit-html";
import { HljsPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { insteadOfOrder, orderSteps } from "./order";

const services = ["语音导航", "事故报案", "道路救援"];

/** Tells the owner why he registers before his mirror is activated. */
export class SetupHljsActiveView extends PhoneView {
  override readonly instead = insteadOfOrder();
  protected override readonly next = ["SetupHljsRegisterInfoView"] as const;

  protected override getTitle() {
    return "激活";
  }

  override init() {
    this.backButton.text = "订单";
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad vertical">
        <section class="ui-card mirror_intro">
          <p>您已购买并安装了Miravin后视镜,在激活之前,为了更好的为您服务,您还需要补全个人资料。</p>
          <p>登记个人资料并激活Miravin后视镜,您可以享受以下服务:</p>
          <ol>${services.map((service) => html`<li>${service}</li>`)}</ol>
        </section>
        <button type="button" class="ui-button mirror_button"
          @click=${() => this.goTo(new HljsPlace("SetupHljsRegisterInfoView"))}>立即登记</button>
        ${orderSteps(2)}
      </div>`;
  }
}
