import { html, nothing } from "lit-html";
import { HomePlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { LicenceFields } from "../core/ui/LicenceFields";
import * as MessageDialog from "../core/ui/MessageDialog";
import { stepStrip } from "../core/ui/stepStrip";
import { bindLicence } from "./bindLicence";
import { jszInFlow, jszTip, steps } from "./registration";
import { StepView } from "./StepView";

/** The last step of a registration: binds the user's driving licence to the account, if he wants to. */
export class SetupRegisterJszView extends StepView {
  protected override readonly next = ["SetupHomeView"] as const;

  private readonly licence = new LicenceFields();
  private readonly inFlow = jszInFlow.get();

  protected override getTitle() {
    return "登记驾驶证";
  }

  override init() {
    super.init();
    this.setRightTextButton("跳过", () => this.goHome());
  }

  protected override content() {
    return html`
      <form class="ui-scroll ui-pad vertical" @submit=${() => this.submit()}>
        ${this.licence.elements}${jszTip}
        <button class="MButton_Active_circle" ?disabled=${this.licence.isIncomplete()}>
          ${this.inFlow ? "完成" : "提交"}
        </button>
        ${this.inFlow ? stepStrip(steps, 4) : nothing}
      </form>`;
  }

  private goHome() {
    this.goTo(new HomePlace("SetupHomeView"));
  }

  private submit() {
    if (!this.checkOnline()) return;
    UsageStats.trackEvent("用户注册", "完成", "注册-登记驾驶证");
    bindLicence(this.licence.getLicence(), { waiting: "登记驾驶证中...", refused: "登记驾驶证号失败！" }, () =>
      MessageDialog.alert("登记驾驶证成功！", () => this.goHome()),
    );
  }
}
