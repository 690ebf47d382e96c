import { html } from "lit-html";
import { MyTransCode } from "../../shared/model/MyTransCode";
import { WebTransException } from "../../shared/wire/WebTransException";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { stepStrip } from "../core/ui/stepStrip";
import { provedPhone, resetSteps } from "./account";
import { PhoneProof } from "./PhoneProof";

/** The first step to a new password for somebody who has forgotten his: proves the phone number to be his. */
export class SetupRetrievePasswordView extends PhoneView {
  protected override readonly next = ["SetupNewPasswordView"] as const;

  private readonly proof = new PhoneProof(this, "RETRIEVE", (answer) => {
    if (answer === "") MessageDialog.alert("手机号码未注册");
  });

  protected override getTitle() {
    return "忘记密码";
  }

  protected override content() {
    const { phone, code } = this.proof;
    const isComplete = phone.getText().length === 11 && code.getText().length === 4;
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.checkCode()}>
        ${phone.element}${code.element}
        <button class="MButton_Active_circle" ?disabled=${!isComplete}>下一步</button>
        ${stepStrip(resetSteps, 1)}
      </form>`;
  }

  private checkCode() {
    UsageStats.trackEvent("登陆", "点击", "登陆-忘记密码");
    if (!this.checkOnline() || !this.proof.checkPhone() || !this.proof.checkCode()) return;
    const phoneNo = this.proof.phone.getText();
    const code = this.proof.code.getText();
    const onSuccess = () => {
      provedPhone.put({ phoneNo, code });
      this.goTo(new UserPlace("SetupNewPasswordView"));
    };
    MessageDialog.progress("验证手机号码...");
    MyRPC.getUserRemoteService().checkCode(phoneNo, code, new MyAsyncCallback(onSuccess, reportCheckFailure));
  }
}

function reportCheckFailure(failure: unknown) {
  const isWrongCode = failure instanceof WebTransException && failure.code === MyTransCode.验证码错误.code;
  if (isWrongCode) MessageDialog.alert("验证码输入有误");
  else reportFailure(failure);
}
