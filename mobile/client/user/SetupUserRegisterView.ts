import { html } from "lit-html";
import { giveUpLogin } from "../core/login";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as NativeBridge from "../core/NativeBridge";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { agreement } from "../core/ui/agreement";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { stepStrip } from "../core/ui/stepStrip";
import { PhoneProof } from "./PhoneProof";
import { checkedPhone, steps, tellAboutAccount } from "./registration";

/** The first step to an account: proves the phone number with a code from a text message. */
export class SetupUserRegisterView extends PhoneView {
  protected override readonly next = ["SetupUserRegisterPasswordView", "SetupServeProtocolView"] as const;

  private readonly proof = new PhoneProof(this, "REGISTER", (answer) => {
    // Who asks for another code may have been told to prove his number anew
    checkedPhone.take();
    if (answer === "") tellAboutAccount();
  });
  private agreed = true;

  protected override getTitle() {
    return "注册";
  }

  override init() {
    giveUpLogin();
    keepTyped(this, [this.proof.phone, this.proof.code]);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.onNextTap()}>
        ${this.proof.phone.element}${this.proof.code.element}
        ${agreement(
          `《${MobileConstants.orgName}用户服务协议》`,
          this.agreed,
          () => this.toggleAgreed(),
          () => this.readTerms(),
        )}
        <button class="MButton_Active_circle" ?disabled=${this.proof.isBlank() || !this.agreed}>
          下一步
        </button>
        ${stepStrip(steps, 1)}
      </form>`;
  }

  private toggleAgreed() {
    this.agreed = !this.agreed;
  }

  private readTerms() {
    this.goTo(new UserPlace("SetupServeProtocolView"));
  }

  private onNextTap() {
    if (!this.checkOnline()) return;
    NativeBridge.closeKeyboard();
    MessageDialog.progress("手机号码验证中...");
    this.after(1000, () => this.checkAndVerify());
  }

  private checkAndVerify() {
    UsageStats.trackEvent("注册", "点击", "注册-验证手机号-下一步");
    if (!this.proof.checkPhone() || !this.proof.checkCode()) return;
    if (!this.agreed) return MessageDialog.alert("请勾选同意服务协议");
    const phone = this.proof.phone.getText();
    const next = new UserPlace("SetupUserRegisterPasswordView");
    // He has stepped back from there, and his code may have served by now
    if (checkedPhone.get() === phone) return this.goTo(next);
    MyRPC.getUserRemoteService().checkCode(
      phone,
      this.proof.code.getText(),
      new MyAsyncCallback(() => {
        checkedPhone.put(phone);
        this.goTo(next);
      }),
    );
  }
}
