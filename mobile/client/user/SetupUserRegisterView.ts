import { html } from "lit-html";
import * as MobileConstants from "../core/MobileConstants";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as NativeBridge from "../core/NativeBridge";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { keepTyped } from "../core/ui/keepTyped";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import { RegisterButton } from "../core/ui/RegisterButton";
import { stepStrip } from "../core/ui/stepStrip";
import * as FieldCheck from "../core/util/FieldCheck";
import { checkedPhone, steps, tellAboutAccount } from "./registration";

/** The first step to an account: proves the phone number with a code from a text message. */
export class SetupUserRegisterView extends PhoneView {
  protected override readonly next = ["SetupUserRegisterPasswordView", "SetupServeProtocolView"] as const;

  private readonly phone = new MTextBox({
    title: "手机号码",
    placeholder: "请填写注册手机号",
    type: "tel",
    maxLength: 11,
    autocomplete: "tel",
  });
  private readonly codeButton = new RegisterButton(this.phone, () => this.requestCode());
  private readonly code = new MTextBox({
    title: "验证码",
    type: "tel",
    maxLength: 4,
    autocomplete: "one-time-code",
    after: this.codeButton.element,
  });
  private agreed = true;

  protected override getTitle() {
    return "注册";
  }

  override init() {
    keepTyped(this, [this.phone, this.code]);
    this.own(() => this.codeButton.stopCountdown());
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.onNextTap()}>
        ${this.phone.element}${this.code.element}
        <div class="register_agree">
          <label class="horizontal align_c">
            <span class="register_agree_size">
              <input type="checkbox" class="register_gou" .checked=${this.agreed} @change=${() => this.toggleAgreed()} />
            </span>
            <span class="register_agree_text">我已阅读并同意</span>
          </label>
          <button type="button" class="register_agree_text_book" @click=${() => this.readTerms()}>
            《${MobileConstants.orgName}用户服务协议》
          </button>
        </div>
        <button class="MButton_Active_circle" ?disabled=${this.phone.isBlank() || this.code.isBlank() || !this.agreed}>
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

  private hasPhoneNumber() {
    const phone = this.phone.getText();
    return phone.length === 11 && FieldCheck.isPhoneNumber(phone);
  }

  private requestCode() {
    this.code.focus();
    if (!this.checkOnline()) return;
    if (!this.hasPhoneNumber()) return this.phone.showError();
    this.codeButton.requestCode("REGISTER", (answer) => {
      if (answer === "") tellAboutAccount();
    });
  }

  private onNextTap() {
    if (!this.checkOnline()) return;
    NativeBridge.closeKeyboard();
    MessageDialog.progress("手机号码验证中...");
    this.after(1000, () => this.checkAndVerify());
  }

  private checkAndVerify() {
    UsageStats.trackEvent("注册", "点击", "注册-验证手机号-下一步");
    const phone = this.phone.getText();
    const code = this.code.getText();
    if (!this.hasPhoneNumber()) return this.phone.showError();
    if (FieldCheck.isBlank(code) || code.length !== 4) return this.code.showError();
    if (!this.agreed) return MessageDialog.alert("请勾选同意服务协议");
    MyRPC.getUserRemoteService().checkCode(
      phone,
      code,
      new MyAsyncCallback(() => {
        checkedPhone.put(phone);
        this.goTo(new UserPlace("SetupUserRegisterPasswordView"));
      }),
    );
  }
}
