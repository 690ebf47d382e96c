import { html } from "lit-html";
import { MyTransCode } from "../../shared/model/MyTransCode";
import { WebTransException } from "../../shared/wire/WebTransException";
import { goToLoggedIn } from "../core/loginGate";
import * as Md5 from "../core/Md5";
import { MyAsyncCallbackEverywhere, reportFailure } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as PlaceHistory from "../core/PlaceHistory";
import { HomePlace, UserPlace } from "../core/places";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { stepStrip } from "../core/ui/stepStrip";
import { passwordTitle, provedPhone, resetSteps } from "./account";
import { passwordField } from "./passwordField";

/** The second step: takes the new password. */
export class SetupNewPasswordView extends PhoneView {
  protected override readonly next = ["SetupModifyPwSuccessView"] as const;
  private readonly proved = provedPhone.get();
  override readonly instead = this.proved ? undefined : new UserPlace("SetupRetrievePasswordView");
  private readonly password = passwordField("新密码", "请输入6-12位新密码", "new-password");

  protected override getTitle() {
    return "忘记密码";
  }

  protected override content() {
    const isComplete = !this.password.isBlank() && this.password.getText().length >= 6;
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.reset()}>
        ${this.password.element}
        <button class="MButton_Active_circle" ?disabled=${!isComplete}>重置密码</button>
        ${stepStrip(resetSteps, 2)}
      </form>`;
  }

  private reset() {
    if (!this.proved || !this.checkOnline()) return;
    const { phoneNo, code } = this.proved;
    const password = Md5.hex(this.password.getText()).toUpperCase();
    MessageDialog.progress("会员重设密码...", { held: true });
    // His old password is gone, wherever he is by now
    const answer = new MyAsyncCallbackEverywhere(() => {
      provedPhone.take(); // a code serves once
      passwordTitle.put("忘记密码");
      MyFactoryImpl.goTo(new UserPlace("SetupModifyPwSuccessView"));
    }, reportResetFailure);
    MyRPC.getUserRemoteService().resetpw(phoneNo, password, code, answer);
  }
}

/** The code has served already, perhaps for himself: then only the answer got lost, and his first try counts. */
function reportResetFailure(failure: unknown) {
  const isUsed = failure instanceof WebTransException && failure.code === MyTransCode.验证码错误.code;
  if (!isUsed) return reportFailure(failure);
  provedPhone.take();
  const logIn = () => goToLoggedIn(new HomePlace("SetupHomeView"));
  MessageDialog.confirm("验证码已失效，您的密码可能已经修改。请登录，或重新设置密码。", logIn, {
    ok: "登录",
    cancel: "重新设置",
    onCancel: () => PlaceHistory.backTo(new UserPlace("SetupRetrievePasswordView")),
  });
}
