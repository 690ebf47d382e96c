import { html } from "lit-html";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { LicenceFields } from "../core/ui/LicenceFields";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { bindLicence } from "./bindLicence";
import { jszTip } from "./registration";

/** Takes the driving licence of a user who has none in his account yet. */
export class SetupModifyLicenseAndArchivesView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private readonly licence = new LicenceFields();

  protected override getTitle() {
    return "驾驶证";
  }

  override init() {
    if (MySession.user) this.licence.fill(MySession.user);
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.save()}>
        ${this.licence.elements}${jszTip}
        <button class="MButton_Active_circle" ?disabled=${this.licence.isIncomplete()}>保存</button>
      </form>`;
  }

  private save() {
    UsageStats.trackEvent("我", "点击", "我-驾驶证-保存");
    if (!this.licence.check()) return;
    const what = `${MySession.user?.jszh ? "修改" : "登记"}驾驶证和档案编号`;
    bindLicence(this.licence.getLicence(), { waiting: "努力加载中...", refused: "修改驾驶证和档案编号失败！" }, () =>
      MessageDialog.alert(`${what}成功！`, undefined, { onClose: () => this.goBack() }),
    );
  }
}
