import "../resources/kit/list.css";
import { html } from "lit-html";
import { MyAsyncCallback } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { LicenceFields } from "../core/ui/LicenceFields";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import * as Toast from "../core/ui/Toast";
import * as FieldCheck from "../core/util/FieldCheck";
import { bindLicence } from "./bindLicence";

const waiting = "驾驶证、档案编号修改中...";

/** Changes the licence of an account: once its number, or the archive number alone when the user is verified. */
export class SetupModifyDabmView extends PhoneView {
  override readonly instead = findPlaceInstead();
  private readonly licence = new LicenceFields();

  protected override getTitle() {
    return "驾驶证";
  }

  override init() {
    this.backButton.text = "我";
    if (MySession.user) this.licence.fill(MySession.user);
  }

  protected override content() {
    const { jszh, dabh } = this.licence;
    const isVerified = MySession.isRealNameUser();
    const number = html`
      <div class="widgetListItem_activate ui-row_number">
        <span class="widgetListItem_Label">驾驶证号</span><span>${FieldCheck.maskMiddle(MySession.user?.jszh, 5, 5)}</span>
      </div>`;
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.save()}>
        ${isVerified ? number : jszh.element}${dabh.element}
        <p class="register_tip">
          ${isVerified ? "实名用户仅允许修改档案编号" : "驾驶证录入之后只能修改一次，请谨慎填写"}
        </p>
        <button class="MButton_Active_circle" ?disabled=${this.licence.isIncomplete()}>保存</button>
      </form>`;
  }

  private save() {
    UsageStats.trackEvent("我", "点击", "我-驾驶证-保存");
    if (!this.checkOnline() || !this.licence.check()) return;
    const { user } = MySession;
    const licence = this.licence.getLicence();
    const isOther = licence.jszh !== user?.jszh;
    if (isOther && user?.jszFlag === "1") return MessageDialog.alert("您已修改过一次驾驶证信息，无法再次修改。");
    if (!isOther && licence.dabh === user?.dabh) return this.leave();
    const texts = { waiting, refused: "修改档案编号失败！" };
    bindLicence(licence, texts, () => this.noteChange());
  }

  /** The first change of a user who is not verified is his only one. */
  private noteChange() {
    const { user } = MySession;
    const finish = () => {
      Toast.show("修改驾驶证和档案编号成功！", 3000);
      this.leave();
    };
    if (user?.isRealName || user?.jszFlag !== "0") return finish();
    const note = () => {
      MySession.changeUser({ jszFlag: "1" });
      finish();
    };
    MessageDialog.progress(waiting);
    MyRPC.getUserRemoteService().modifyUserJszStatus(String(user.userId), new MyAsyncCallback(note));
  }

  private leave() {
    this.goTo(new UserPlace("SetupRealNameUserView"));
  }
}

function findPlaceInstead() {
  if (!MySession.user) return new UserPlace("SetupLoginView");
  return MySession.user.jszh ? undefined : new UserPlace("SetupModifyLicenseAndArchivesView");
}
