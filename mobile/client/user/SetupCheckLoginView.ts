import "../resources/kit/form.css";
import { html } from "lit-html";
import { isScreenGone } from "../../../sdk/screenBound";
import type { UUser } from "../../shared/model/UUser";
import * as GestureLock from "../core/GestureLock";
import * as gesturePattern from "../core/gesturePattern";
import { login } from "../core/login";
import * as MySession from "../core/MySession";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { leadsToSettings } from "./newPattern";
import { passwordField } from "./passwordField";

/** Asks for the password before the gesture lock changes: one that is on is turned off, otherwise the user sets a pattern. */
export class SetupCheckLoginView extends PhoneView {
  protected override readonly next = ["SetupModifyGesturePasswordView"] as const;
  private readonly phoneNo = MySession.user?.phoneNo || MySession.loadLocalUserInfo()?.phoneno;
  override readonly instead = this.phoneNo ? undefined : new UserPlace("SetupLoginView");
  private readonly wasLoggedIn = MySession.user !== undefined;
  private readonly password = passwordField("登录密码", "6-12位", "current-password");

  protected override getTitle() {
    return "验证登录";
  }

  override init() {
    this.leadBackTo(this.wasLoggedIn ? new UserPlace("SetupUserSettingView") : new HomePlace("SetupHomeView"));
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.verify()}>
        <div class="widgetListItem_activate">
          <span class="widgetListItem_Label">手机号码</span><span class="widgetListItem_widget">${this.phoneNo}</span>
        </div>
        ${this.password.element}
        <button class="MButton_Active_circle">
          <img src=${picture("images/user/login.png")} width="28" height="28" alt="" />验证
        </button>
      </form>`;
  }

  private verify() {
    const password = this.password.getText();
    if (this.password.isBlank() || password.length < 6) return this.password.showError();
    UsageStats.trackEvent("用户修改手势密码验证登录", "onclick", "checkLogin");
    MessageDialog.progress("登录校验中...");
    login(this.phoneNo ?? "", password, (user) => this.onVerified(user));
  }

  private onVerified(user: UUser) {
    MySession.rememberUser(user);
    // Who has left meanwhile, the screen or the phone, keeps his lock
    if (isScreenGone() || GestureLock.isDue()) return;
    if (GestureLock.lock) {
      gesturePattern.forget();
      this.goTo(new UserPlace("SetupUserSettingView"));
    } else {
      leadsToSettings.put(this.wasLoggedIn);
      this.goTo(new UserPlace("SetupModifyGesturePasswordView"));
    }
  }
}
