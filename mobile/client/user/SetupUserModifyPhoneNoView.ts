import { html } from "lit-html";
import type { UUser } from "../../shared/model/UUser";
import { WebTransException } from "../../shared/wire/WebTransException";
import { MyAsyncCallback, reportFailure } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import * as PlaceHistory from "../core/PlaceHistory";
import { UserPlace } from "../core/places";
import { silentLogin } from "../core/silentLogin";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { stepStrip } from "../core/ui/stepStrip";
import { PhoneProof } from "./PhoneProof";

const settings = new UserPlace("SetupUserSettingView");

/** Moves the account to another phone number, once the user has proved the old one and then the new one to be his. */
export class SetupUserModifyPhoneNoView extends PhoneView {
  protected override readonly next = ["SetupModifyPhoneNoSuccessView"] as const;
  override readonly instead = MySession.user?.phoneNo ? undefined : PlaceHistory.homeOrPreLogin();

  private readonly oldPhoneNo = MySession.user?.phoneNo ?? "";
  private readonly oldProof = new PhoneProof(
    this,
    "MODIFYOLD",
    () => {},
    (failure) => this.report(failure),
  );
  private readonly newProof = new PhoneProof(
    this,
    "MODIFYNEW",
    () => {},
    (failure) => this.report(failure),
  );
  private step: 1 | 2 = 1;

  protected override getTitle() {
    return "更换号码";
  }

  override init() {
    this.backButton.text = "个人信息";
    this.leadBackTo(settings);
    this.oldProof.phone.setText(this.oldPhoneNo);
  }

  protected override content() {
    const { phone, code } = this.proof;
    const number =
      this.step === 1
        ? html`
          <div class="widgetListItem_activate">
            <span class="widgetListItem_Label">手机号码</span><span class="widgetListItem_widget">${this.oldPhoneNo}</span>
          </div>`
        : phone.element;
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => (this.step === 1 ? this.checkOld() : this.changeNumber())}>
        ${number}${code.element}
        <button class="MButton_Active_circle" ?disabled=${this.proof.isBlank()}>${this.step === 1 ? "下一步" : "提交"}</button>
        ${stepStrip(["验证原手机号", "验证新手机号"], this.step)}
      </form>`;
  }

  private get proof() {
    return this.step === 1 ? this.oldProof : this.newProof;
  }

  private checkOld() {
    UsageStats.trackEvent("我", "点击", "我-个人信息-更换手机号-下一步");
    if (!this.proof.checkCode()) return;
    MessageDialog.progress("原号码验证中...");
    const answer = new MyAsyncCallback(() => {
      this.step = 2;
      this.update();
      this.newProof.phone.focus();
    });
    MyRPC.getUserRemoteService().checkCode(this.oldPhoneNo, this.proof.code.getText(), answer);
  }

  private changeNumber() {
    UsageStats.trackEvent("我", "点击", "我-个人信息-更换手机号-提交");
    const { phone, code } = this.proof;
    if (!this.proof.checkPhone()) return;
    if (phone.getText() === this.oldPhoneNo) return phone.showError("输入的新号码与旧号码一样，请重新输入！");
    if (!this.proof.checkCode()) return;
    MessageDialog.progress("新号码验证中...", { held: true });
    MyRPC.getUserRemoteService().modifyPhoneNo(
      String(MySession.getUserId()),
      this.oldPhoneNo,
      phone.getText(),
      code.getText(),
      new MyAsyncCallback(
        (user) => user && this.onChanged(user),
        (failure) => this.report(failure),
      ),
    );
  }

  private onChanged(user: UUser) {
    if (!MySession.updateUser(user)) return;
    // From there a step back leads to the settings
    PlaceHistory.replace(new UserPlace("SetupModifyPhoneNoSuccessView"));
  }

  private report(failure: unknown) {
    const code = (failure instanceof WebTransException && failure.code) || "";
    if (code.includes("L-W12")) MessageDialog.alert("系统繁忙，请稍后再试！");
    else if (code.includes("L-W02")) MessageDialog.alert("新手机号码已经注册，无法更换！");
    else if (code.includes("L-W10")) {
      // The last change can be this one, if only its answer got lost: the settings then show the new number
      silentLogin();
      const onClose = () => this.goTo(settings);
      MessageDialog.alert("号码更换已经超过次数限制,30天内最多一次,365天内最多3次", undefined, { onClose });
    } else reportFailure(failure);
  }
}
