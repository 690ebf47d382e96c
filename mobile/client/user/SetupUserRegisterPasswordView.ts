import { html } from "lit-html";
import { WebTransException } from "../../shared/wire/WebTransException";
import { login } from "../core/login";
import * as Md5 from "../core/Md5";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { stepStrip } from "../core/ui/stepStrip";
import { passwordField } from "./passwordField";
import { carInFlow, checkedPhone, newAccount, steps, tellAboutAccount } from "./registration";

/** The second step to an account: takes the password, opens the account and logs it in. */
export class SetupUserRegisterPasswordView extends PhoneView {
  protected override readonly next = ["SetupRegisterCarView"] as const;

  private readonly phone = checkedPhone.get();
  override readonly instead = this.phone ? undefined : new UserPlace("SetupUserRegisterView");
  private readonly password = passwordField("登录密码", "请输入6-12位的密码", "new-password");

  protected override getTitle() {
    return "设置密码";
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.submit()}>
        ${this.password.element}
        <button class="MButton_Active_circle" ?disabled=${this.password.isBlank()}>下一步</button>
        ${stepStrip(steps, 2)}
      </form>`;
  }

  private submit() {
    if (!this.checkOnline()) return;
    UsageStats.trackEvent("注册", "点击", "注册-设置密码-下一步");
    const password = this.password.getText();
    if (password.length < 6) return this.password.showError("请输入符合条件的密码");
    this.register(this.phone ?? "", password);
  }

  /** Opens the account once. Where only the login failed, the next try is a login with the password of then. */
  private register(phone: string, password: string) {
    const account = newAccount.get();
    if (account?.phone === phone) return this.logIn(phone, password, account.key);
    MessageDialog.progress("用户注册中...", { held: true });
    MyRPC.getUserRemoteService().register(
      phone,
      Md5.hex(password).toUpperCase(),
      new MyAsyncCallback((user) => {
        const key = user?.pwkey ?? null;
        newAccount.put({ phone, key });
        this.logIn(phone, password, key);
      }, reportRegisterFailure),
    );
  }

  private logIn(phone: string, password: string, key: string | null) {
    MessageDialog.progress("用户注册中...", { held: true });
    const onSuccess = () => {
      newAccount.take();
      carInFlow.put(true);
      this.goTo(new UserPlace("SetupRegisterCarView"));
    };
    login(phone, password, onSuccess, { key, onFailure: reportRegisterFailure });
  }
}

/** The account can be his own, opened by a call whose answer got lost, and with another password than he has typed now. */
function reportRegisterFailure(failure: unknown) {
  const hasAccount = failure instanceof WebTransException && ["L-W01", "L-W02"].includes(failure.code ?? "");
  if (!hasAccount) return reportFailure(failure);
  newAccount.take();
  tellAboutAccount();
}
