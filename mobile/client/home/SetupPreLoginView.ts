import "../resources/kit/welcome.css";
import { html } from "lit-html";
import * as LoginEvent from "../core/LoginEvent";
import { preLogin } from "../core/loginGate";
import * as MobileConstants from "../core/MobileConstants";
import * as MySession from "../core/MySession";
import * as NativeBridge from "../core/NativeBridge";
import * as PlaceHistory from "../core/PlaceHistory";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import { picture } from "../resources/picture";
import { leavesForGuests } from "../version/guide";

/** What a guest sees in the home page's place: the way to an account. */
export class SetupPreLoginView extends PhoneView {
  /** On a slow phone the login can come true while this page is on its way. */
  override readonly instead = leavesForGuests.take() ? undefined : MySession.user && PlaceHistory.homeOrPreLogin();
  protected override readonly showHeader = false;
  protected override readonly swipesBack = false;
  protected override readonly next = ["SetupLoginView", "SetupUserRegisterView"] as const;

  /** The login can also come true here: its answer was slow, or the network was away. */
  override init() {
    this.own(LoginEvent.on((loggedIn) => loggedIn && PlaceHistory.replace(PlaceHistory.homeOrPreLogin())));
  }

  protected override content() {
    return html`
      <div class="preLogin">
        <div class="ui-scene"><img src=${picture("images/2.0/scene.png")} alt="" /></div>
        <div class="preLogin_logo_padding">
          <h1 class="preLogin_logo"><img src=${picture("images/2.0/logo.png")} alt="" />${MobileConstants.orgName}</h1>
        </div>
        <div class="preLogin_button">
          <button type="button" class="ui-button ui-button_plain" @click=${this.register}>注册</button>
          <button type="button" class="ui-button" @click=${this.login}>登录</button>
        </div>
        <div class="proLogin_version">${NativeBridge.getVersionName()}</div>
      </div>`;
  }

  private readonly register = () => {
    UsageStats.trackEvent("登陆注册选择页", "点击", "登陆注册选择页-注册");
    this.goTo(new UserPlace("SetupUserRegisterView"));
  };

  private readonly login = () => {
    UsageStats.trackEvent("登陆注册选择页", "点击", "登陆注册选择页-登陆");
    preLogin.put(true);
    this.goTo(new UserPlace("SetupLoginView"));
  };
}
