import { html, nothing } from "lit-html";
import { afterLogin } from "../core/loginGate";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import { HomePlace, UserPlace } from "../core/places";
import { PhoneView } from "../core/ui/PhoneView";
import { resultPanel } from "../core/ui/resultPanel";
import { passwordTitle } from "./account";

/** Says that the new password holds, and leads to the login. */
export class SetupModifyPwSuccessView extends PhoneView {
  protected override readonly next = ["SetupLoginView"] as const;
  private readonly title = passwordTitle.get() ?? "修改密码";

  protected override getTitle() {
    return this.title;
  }

  override init() {
    this.backButton.tapHandler = () => this.goToLogin();
    this.addBackHandler(() => this.goTo(new UserPlace("SetupRealNameUserView")));
  }

  protected override content() {
    return html`
      <div class="ui-scroll">
        ${resultPanel("done", "密码修改完成！", nothing)}
        <div class="ui-pad"><button type="button" class="ui-button" @click=${() => this.goToLogin()}>登录</button></div>
      </div>`;
  }

  private goToLogin() {
    afterLogin.put(() => MyFactoryImpl.goTo(new HomePlace("SetupHomeView")));
    this.goTo(new UserPlace("SetupLoginView"));
  }
}
