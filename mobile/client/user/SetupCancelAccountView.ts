import { html } from "lit-html";
import { WebTransException } from "../../shared/wire/WebTransException";
import { logout } from "../core/logout";
import * as Md5 from "../core/Md5";
import { leaveIfNotLoggedIn, MyAsyncCallbackEverywhere, MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { HomePlace } from "../core/places";
import { leaveNumber } from "../core/session/phoneNumbers";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { passwordField } from "./passwordField";

/** Closes the account for good. Only an address leads here. */
export class SetupCancelAccountView extends PhoneView {
  override readonly instead = MySession.user ? undefined : PlaceHistory.homeOrPreLogin();
  private readonly password = passwordField("账户密码", "6-12位", "current-password");

  protected override getTitle() {
    return "我的账户";
  }

  override init() {
    this.backButton.text = "个人信息";
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.ask()}>
        ${this.password.element}
        <button class="MButton_del">注销</button>
      </form>`;
  }

  private ask() {
    if (this.password.isBlank()) return this.password.showError("请填写密码");
    MessageDialog.confirm("账号注销之后，信息将被全部删除，确认要注销吗？", () => this.cancelAccount());
  }

  private cancelAccount() {
    MessageDialog.progress("账号注销中");
    MyRPC.getUserRemoteService().cancelAccount(
      String(MySession.getUserId()),
      Md5.hex(this.password.getText()).toUpperCase(),
      new MyAsyncCallbackEverywhere(leave, (failure) => this.report(failure)),
    );
  }

  private report(failure: unknown) {
    const code = failure instanceof WebTransException ? failure.code : null;
    if (code === "L-W01") this.password.showError("密码错误，请重试。");
    else if (code === "L-W09") MessageDialog.alert("您有未处理完的交易业务，无法注销！");
    else if (!leaveIfNotLoggedIn(failure)) MessageDialog.alert("系统繁忙，请稍后重试。");
  }
}

/** There is no account any more, whatever the server answers to the logout. */
function leave() {
  MyRPC.getUserRemoteService().unLogin(new MyAsyncCallbackWithoutMessage());
  const { userId, phoneNo } = MySession.user ?? {};
  if (userId && phoneNo) leaveNumber(userId, phoneNo);
  logout();
  const info = MySession.loadLocalUserInfo();
  if (info) MySession.saveLocalUserInfo(Object.assign(info, { phoneno: null }));
  MyFactoryImpl.goTo(new HomePlace("SetupPreLoginView"));
  MessageDialog.announce("账户注销成功！");
}
