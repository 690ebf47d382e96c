import "../resources/kit/form.css";
import "../resources/kit/list.css";
import { html, nothing } from "lit-html";
import * as LoginEvent from "../core/LoginEvent";
import { logout } from "../core/logout";
import { MyAsyncCallbackEverywhere } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { HomePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { choosePhoto } from "../core/ui/choosePhoto";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { portrait } from "../core/ui/portrait";
import { avatarPhoto, avatarWish } from "./account";

/** The user's picture, name, number and state, the ways to change them, and the way out. */
export class SetupUserSettingView extends PhoneView {
  protected override readonly next = ["SetupUserPicView", "SetupModifyUserNameView"] as const;
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupRealNameUserView");

  protected override getTitle() {
    return "个人信息";
  }

  override init() {
    this.backButton.text = "我";
    this.leadBackTo(new UserPlace("SetupRealNameUserView"));
    // A change that he didn't wait for
    this.own(LoginEvent.on((loggedIn) => loggedIn && this.update()));
  }

  protected override content() {
    const { userName, phoneNo } = MySession.user ?? {};
    const state = MySession.isRealNameUser()
      ? html`<span class="ui-chip ui-chip_ok">已实名</span>`
      : html`<span class="ui-chip">未实名</span>`;
    return html`
      <div class="ui-scroll ui-pad">
        <div class="ui-group">
          ${row("头像", portrait(), () => this.choosePicture(), "ui-profile")}
        </div>
        <div class="ui-group">
          ${row("昵称", userName, () => this.goTo(new UserPlace("SetupModifyUserNameView")))}
          <div class="ui-row">账户<span class="ui-row_value">${phoneNo}</span></div>
          ${row("状态", state, () => this.goTo(new UserPlace("SetupRealNameMessageView")))}
        </div>
        <div class="ui-group">
          ${row("修改密码", nothing, () => this.goTo(new UserPlace("SetupModifyPasswordView")))}
          ${row("更换号码", nothing, () => this.goTo(new UserPlace("SetupUserModifyPhoneNoView")))}
        </div>
        <button type="button" class="MButton_del" @click=${() => this.logOut()}>退出登录</button>
      </div>`;
  }

  private choosePicture() {
    choosePhoto(avatarWish, (address, from) => {
      avatarPhoto.put({ address, from });
      this.goTo(new UserPlace("SetupUserPicView"));
    });
  }

  private logOut() {
    count("退出登录");
    MessageDialog.progress("退出登录中...");
    // Wherever he is by then, nothing of him stays on display
    MyRPC.getUserRemoteService().unLogin(
      new MyAsyncCallbackEverywhere(() => {
        logout();
        MyFactoryImpl.goTo(new HomePlace("SetupPreLoginView"));
      }),
    );
  }
}

const count = (what: string) => UsageStats.trackEvent("我", "点击", `我-个人信息-${what}`);

const row = (label: string, value: unknown, onTap: () => void, look = "") => html`
  <button type="button" class="ui-row ${look}" @click=${() => {
    count(label);
    onTap();
  }}>${label}<span class="ui-row_value">${value}</span><i class="icon_arrow"></i></button>`;
