import { html } from "lit-html";
import { WebTransException } from "../../shared/wire/WebTransException";
import * as Md5 from "../core/Md5";
import { MyAsyncCallbackEverywhere, reportFailure } from "../core/MyAsyncCallback";
import * as MyFactoryImpl from "../core/MyFactoryImpl";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { silentLogin } from "../core/silentLogin";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import type { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import { passwordTitle } from "./account";
import { passwordField } from "./passwordField";

/** Changes the password of somebody who knows it. After that he logs in anew, on all his phones. */
export class SetupModifyPasswordView extends PhoneView {
  protected override readonly next = ["SetupModifyPwSuccessView"] as const;
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupRealNameUserView");

  private readonly old = passwordField("原始密码", "原始密码", "current-password");
  private readonly wanted = passwordField("新密码", "新的6到12位密码", "new-password");
  private readonly repeated = passwordField("确认密码", "确认密码", "new-password");

  protected override getTitle() {
    return "修改密码";
  }

  override init() {
    this.backButton.text = "个人信息";
    // He can have another number by now, which the login after this offers
    silentLogin();
  }

  protected override content() {
    const fields = [this.old, this.wanted, this.repeated];
    // A tap on the pale button tells what is missing
    const look = fields.some((field) => field.isBlank()) ? "MButton_noActive_circle" : "MButton_Active_circle";
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.save()}>
        ${fields.map(({ element }) => element)}
        <button class=${look}>保存</button>
      </form>`;
  }

  private save() {
    if (!this.checkOnline()) return;
    UsageStats.trackEvent("我", "点击", "我-个人信息-修改密码-保存");
    const fault = this.findFault();
    if (fault) return fault.field.showError(fault.message);

    const digestOf = (field: MTextBox) => Md5.hex(field.getText()).toUpperCase();
    MessageDialog.progress("修改密码中，请稍后...", { held: true });
    // The server has ended his login, wherever he is by now
    const onSuccess = () => {
      MySession.setUser(undefined);
      passwordTitle.put("修改密码");
      MyFactoryImpl.goTo(new UserPlace("SetupModifyPwSuccessView"));
    };
    const onFailure = (failure: unknown) => {
      const isWrong = failure instanceof WebTransException && failure.code === "L-W01";
      if (isWrong) this.old.showError("旧密码输入有误，请重新输入!");
      else reportFailure(failure);
    };
    MyRPC.getUserRemoteService().modifyPw(
      MySession.user?.phoneNo ?? "",
      digestOf(this.old),
      digestOf(this.wanted),
      new MyAsyncCallbackEverywhere(onSuccess, onFailure),
    );
  }

  private findFault() {
    const { old, wanted, repeated } = this;
    const isShort = (field: MTextBox) => field.getText().length < 6;
    const rules = [
      { field: old, isBroken: old.isBlank(), message: "旧密码不可为空!" },
      { field: wanted, isBroken: wanted.isBlank(), message: "新密码不可为空!" },
      { field: repeated, isBroken: repeated.isBlank(), message: "确认密码不可为空!" },
      { field: wanted, isBroken: isShort(wanted), message: "请输入至少六位密码!" },
      { field: repeated, isBroken: isShort(repeated), message: "请输入至少六位密码!" },
      { field: wanted, isBroken: wanted.getText() !== repeated.getText(), message: "新密码与确认密码必须相同!" },
      { field: wanted, isBroken: wanted.getText() === old.getText(), message: "新密码不可与旧密码相同!" },
    ];
    return rules.find(({ isBroken }) => isBroken);
  }
}
