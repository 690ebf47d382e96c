import { html, nothing } from "lit-html";
import { PanelType } from "../../shared/_enum/PanelType";
import { ServiceConButton } from "../../shared/_enum/ServiceConButton";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import { punishBookType, startQuery } from "./violationQuery";

/** What happened around the user's driving licence. Who has none sees how to register it. */
export class SetupJszServiceView extends ServiceConsultingView {
  private readonly hasLicence = !!MySession.user?.jszh;
  protected override readonly showsNotices = this.hasLicence;
  protected override readonly welcomes = this.hasLicence;
  protected override readonly closedShortcuts = this.hasLicence ? undefined : ["违法查询", "驾驶证信息"];

  constructor() {
    super("jszxx");
  }

  override init() {
    super.init();
    punishBookType.take();
  }

  protected override above() {
    if (this.hasLicence) return nothing;
    const register = () => this.goTo(new UserPlace("SetupModifyLicenseAndArchivesView"));
    return html`
      <button type="button" class="autoInsuranceserve_car ui-pinned" @click=${register}>
        <span class="autoInsuranceserve_title">登记驾驶证</span>
        <span class="autoInsuranceserve_summary">您还未登记驾驶证，无法获得提醒服务以及驾驶证违法查询。</span>
        <span class="ui-link">&gt;&gt;登记驾驶证</span>
      </button>`;
  }

  protected override prepare(shortcut: string) {
    if (shortcut === ServiceConButton.违法查询1.name) startQuery(PanelType.驾驶证违章);
    if (shortcut === ServiceConButton.决定书缴款.name) punishBookType.put(PanelType.驾驶证违章);
  }
}
