import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import { HomePlace, UserPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { resultPanel } from "../core/ui/resultPanel";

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
        <div class="ui-card">${resultPanel("done", "用户注册成功！", nothing)}</div>
        <button type="button" class="ui-button marginTop20" @click=${() => this.goTo(new HomePlace("SetupHomeView"))}>
          注册完成
        </button>
      </div>`;
  }
}
