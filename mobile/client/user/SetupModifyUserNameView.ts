import { html } from "lit-html";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as MessageDialog from "../core/ui/MessageDialog";
import { MTextBox } from "../core/ui/MTextBox";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";

/** Asks for a new nickname and keeps it in the account. */
export class SetupModifyUserNameView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupRealNameUserView");
  private readonly name = new MTextBox({
    title: "昵称",
    maxLength: 7,
    clearable: true,
    // Some input methods write on beyond the end, and half an emoji is none
    format: (name) => name.slice(0, 7).replace(/[\uD800-\uDBFF]$/, ""),
  });

  protected override getTitle() {
    return "昵称";
  }

  override init() {
    this.backButton.text = "个人信息";
    this.setRightTextButton("保存", () => this.save());
    this.name.setText(MySession.user?.userName ?? "");
  }

  protected override content() {
    return html`<form class="ui-scroll ui-pad" @submit=${() => this.save()}>${this.name.element}</form>`;
  }

  private save() {
    UsageStats.trackEvent("我", "点击", "我-个人信息-昵称-保存");
    if (this.name.isBlank()) return Toast.show("昵称不能为空！", 3000);
    MessageDialog.progress("正在修改昵称，请稍候");
    const name = this.name.getText();
    const onSuccess = () => {
      MySession.changeUser({ userName: name });
      Toast.show("修改昵称成功", 3000);
      this.goTo(new UserPlace("SetupUserSettingView"));
    };
    const onFailure = () => Toast.show("修改昵称失败,请重试", 3000);
    const answer = new MyAsyncCallback(onSuccess, onFailure);
    MyRPC.getUserRemoteService().modifyUserName(String(MySession.getUserId()), name, answer);
  }
}
