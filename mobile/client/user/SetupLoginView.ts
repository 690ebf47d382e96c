import "../resources/kit/welcome.css";
import { html, nothing } from "lit-html";
import { UserStatus } from "../../shared/model/UserStatus";
import type { UUser } from "../../shared/model/UUser";
import * as GestureLock from "../core/GestureLock";
import * as LoginEvent from "../core/LoginEvent";
import { giveUpLogin, login } from "../core/login";
import { afterLogin, backPage, handOff, preLogin, vehicleStep } from "../core/loginGate";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import { passwordField } from "./passwordField";

/** Logs a resident in with phone number and password, and leads on to what needed the login. */
export class SetupLoginView extends PhoneView {
  protected override readonly next = ["SetupHomeView", "SetupRetrievePasswordView"] as const;

  private readonly phone = new MTextBox({
    title: "手机号码",
    placeholder: "请输入手机号",
    type: "tel",
    maxLength: 11,
    autocomplete: "tel",
  });
  private readonly password = passwordField("登录密码", "请输入密码", "current-password");
  /** Opened by a user who is logged in already: it only leads back. */
  private readonly needless = MySession.user !== undefined;
  /** The screen before this one is not where the user came from. */
  private readonly opensInstead = Boolean(GestureLock.otherIdPage.get() ?? backPage.get());
  private readonly wished = MyFactoryImpl.wished.take();
  private stopWaiting = () => {};

  protected override getTitle() {
    return "用户登录";
  }

  override init() {
    giveUpLogin();
    if (this.opensInstead) this.leadBackTo(new HomePlace("SetupPreLoginView"));
    this.phone.setText(MySession.loadLocalUserInfo()?.phoneno ?? "");
  }

  override onLoad() {
    super.onLoad();
    if (this.needless) {
      this.returnAfterLogin();
    } else {
      // The app can find the user by itself, at its start or when it comes back from the background
      this.stopWaiting = LoginEvent.on((loggedIn) => loggedIn && this.returnAfterLogin());
      this.own(this.stopWaiting);
    }
  }

  override onStop() {
    super.onStop();
    afterLogin.take();
    GestureLock.otherIdPage.take();
  }

  protected override content() {
    if (this.needless) return nothing;
    return html`
      <div class="ui-scene ui-scene_pale"><img src=${picture("images/2.0/scene.png")} alt="" /></div>
      <form class="ui-scroll ui-pad" @submit=${() => this.login()}>
        ${this.phone.element}${this.password.element}
        <div class="ui-right">
          <button type="button" class="ui-link" @click=${() => this.forgotPassword()}>忘记密码</button>
        </div>
        <button class="MButton_Active_circle" ?disabled=${this.phone.isBlank() || this.password.isBlank()}>登录</button>
      </form>`;
  }

  private forgotPassword() {
    UsageStats.trackEvent("用户登录", "onclick", "pwForget");
    backPage.put(true);
    this.goTo(new UserPlace("SetupRetrievePasswordView"));
  }

  private login() {
    if (!this.checkOnline()) return;
    UsageStats.trackEvent("登陆", "点击", "登陆-登陆");
    const phone = this.phone.getText();
    const password = this.password.getText();
    if (phone.length !== 11 || !FieldCheck.isPhoneNumber(phone)) return this.phone.showError();
    if (password.length < 6) return this.password.showError();
    this.stopWaiting();
    MessageDialog.progress("登录校验中...");
    login(phone, password, (user) => this.onLoginSuccess(user));
  }

  private onLoginSuccess(user: UUser) {
    if (user.status === UserStatus.未激活) {
      MessageDialog.announce("登录成功，您可以通过点击“账号”-“修改密码”进行密码修改。");
    }
    if (user.currentVehicle) {
      MySession.rememberUser(user);
      this.leave();
    } else {
      this.goTo(vehicleStep(user));
    }
  }

  private leave() {
    const action = afterLogin.get();
    if (this.opensInstead) PlaceHistory.replace(new HomePlace("SetupHomeView"));
    else if (action) handOff(action);
    else this.goHomeOrBack();
  }

  private returnAfterLogin() {
    MessageDialog.progress("界面加载中...");
    this.after(1200, () => this.goHomeOrBack());
  }

  private async goHomeOrBack() {
    if (this.wished) return PlaceHistory.replace(this.wished);
    const home = new HomePlace("SetupHomeView");
    // A step back that led to the login would end at home again, for ever
    if (preLogin.get()) PlaceHistory.replace(home);
    else await this.goBack();
    // A reload forgets where the user came from
    if (MyFactoryImpl.currentPlace()?.view === "SetupPreLoginView") MyFactoryImpl.goTo(home);
  }
}
