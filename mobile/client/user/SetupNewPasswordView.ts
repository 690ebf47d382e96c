import { html } from "lit-html";
import * as Md5 from "../core/Md5";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { UserPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import { stepStrip } from "../core/ui/stepStrip";
import { passwordTitle, provedPhone, resetSteps } from "./account";

/** The second step: takes the new password. */
export class SetupNewPasswordView extends PhoneView {
  protected override readonly next = ["SetupModifyPwSuccessView"] as const;
  private readonly proved = provedPhone.get();
  override readonly instead = this.proved ? undefined : new UserPlace("SetupRetrievePasswordView");
  private readonly password = new MTextBox({
    title: "新密码",
    placeholder: "请输入6-12位新密码",
    type: "password",
    maxLength: 12,
    autocomplete: "new-password",
  });

  protected override getTitle() {
    return "忘记密码";
  }

  protected override content() {
    const isComplete = !this.password.isBlank() && this.password.getText().length >= 6;
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.reset()}>
        ${this.password.element}
        <button class="ui-button" ?disabled=${!isComplete}>重置密码</button>
        ${stepStrip(resetSteps, 2)}
      </form>`;
  }

  private reset() {
    if (!this.proved || !this.checkOnline()) return;
    const { phoneNo, code } = this.proved;
    const password = Md5.hex(this.password.getText()).toUpperCase();
    MessageDialog.progress("会员重设密码...");
    const answer = new MyAsyncCallback(() => {
      provedPhone.take(); // a code serves once
      passwordTitle.put("忘记密码");
      this.goTo(new UserPlace("SetupModifyPwSuccessView"));
    });
    MyRPC.getUserRemoteService().resetpw(phoneNo, password, code, answer);
  }
}
