import "../resources/kit/list.css";
import { html } from "lit-html";
import { HomePlace, UserPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";

/** Says that a registration is complete. Only an address leads here. */
export class SetupRegisterSuccessView extends PhoneView {
  protected override getTitle() {
    return "注册成功";
  }

  override init() {
    this.leadBackTo(new UserPlace("SetupRealNameUserView"));
  }

  protected override content() {
    return html`
      <div class="ui-scroll ui-pad">
        <div class="ui-card ui-pad marginTop20 align_all">用户注册成功！</div>
        <button type="button" class="ui-button marginTop20" @click=${() => this.goTo(new HomePlace("SetupHomeView"))}>
          注册完成
        </button>
      </div>`;
  }
}
