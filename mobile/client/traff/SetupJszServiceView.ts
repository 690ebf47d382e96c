import { nothing } from "lit-html";
import { PanelType } from "../../shared/_enum/PanelType";
import { ServiceConButton } from "../../shared/_enum/ServiceConButton";
import * as MySession from "../core/MySession";
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import { licenceCard } from "./licenceCard";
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
    return this.hasLicence ? nothing : licenceCard(this);
  }

  protected override prepare(shortcut: string) {
    if (shortcut === ServiceConButton.违法查询1.name) startQuery(PanelType.驾驶证违章);
    if (shortcut === ServiceConButton.决定书缴款.name) punishBookType.put(PanelType.驾驶证违章);
  }
}
