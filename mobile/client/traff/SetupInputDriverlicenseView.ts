import { html, nothing } from "lit-html";
import { JszRequest } from "../../shared/model/JszRequest";
import * as MySession from "../core/MySession";
import { TraffPlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { keepTyped } from "../core/ui/keepTyped";
import { LicenceFields } from "../core/ui/LicenceFields";
import * as MessageDialog from "../core/ui/MessageDialog";
import { PhoneView } from "../core/ui/PhoneView";
import { isNotBlank } from "../core/util/FieldCheck";
import { loadJszInputSummary, saveJszInputSummary } from "./licenceSummary";
import { findTies } from "./licenceTies";
import { namedLicence, openedViolation, payingLicence } from "./listed";
import { queryNamedLicence } from "./queryNamedLicence";

/** Takes the driving licence that shall answer for what a camera has seen. It must be tied to the user in some way. */
export class SetupInputDriverlicenseView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupQueryDriverlicenseView", "SetupServiceGuideView"] as const;
  private readonly opened = openedViolation.get();
  private readonly licence = new LicenceFields();

  protected override getTitle() {
    return "输入驾驶证";
  }

  override init() {
    const { user } = MySession;
    const ofAccount = isNotBlank(user?.jszh) ? user : undefined;
    const known = namedLicence.get()?.request ?? ofAccount ?? loadJszInputSummary("me");
    if (known) this.licence.fill(known);
    keepTyped(this, [this.licence]);
  }

  override onLoad() {
    super.onLoad();
    if (!this.opened) this.goBack();
  }

  protected override content() {
    if (!this.opened) return nothing;
    return html`
      <form class="ui-scroll ui-pad" @submit=${() => this.check()}>
        <h2 class="ui-grouptitle">验证驾驶证</h2>
        ${this.licence.elements}
        <button class="ui-button">下一步</button>
      </form>`;
  }

  private check() {
    UsageStats.trackEvent("交通违法", "onclick", "交通违法-车辆列表-违法列表-违法详情-输入驾驶证-下一步");
    if (!this.licence.check() || !this.checkOnline()) return;
    const request = JszRequest.of({ ...this.licence.getLicence(), jszType: "me" });
    saveJszInputSummary(request);
    MessageDialog.loading();
    queryNamedLicence(request, (answer) => {
      payingLicence.put(answer);
      if (!this.opened) return;
      const goOn = () => this.goTo(new TraffPlace("SetupQueryDriverlicenseView"));
      findTies(answer.sfzmhm, this.opened.violation, (isTied, provedCards) => {
        if (isTied) return goOn();
        if (!provedCards) {
          UsageStats.trackEvent("驾驶证业务", "onclick", "GuideView");
          return this.goTo(new TraffPlace("SetupServiceGuideView"));
        }
        namedLicence.put({ request, answer, provedCards });
        goOn();
      });
    });
  }
}
