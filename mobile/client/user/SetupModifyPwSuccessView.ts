import { html, nothing } from "lit-html";
import { goToLoggedIn } from "../core/loginGate";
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
    this.backButton.tapHandler = logIn;
    this.addBackHandler(() => this.goBackTo(new UserPlace("SetupRealNameUserView")));
  }

  protected override content() {
    return html`
      <div class="ui-scroll">
        ${resultPanel("done", "密码修改完成！", nothing)}
        <div class="ui-pad"><button type="button" class="ui-button" @click=${logIn}>登录</button></div>
      </div>`;
  }
}

const logIn = () => goToLoggedIn(new HomePlace("SetupHomeView"));
