import { nothing } from "lit-html";
import { PanelType } from "../../shared/_enum/PanelType";
import { ServiceConButton } from "../../shared/_enum/ServiceConButton";
import * as MySession from "../core/MySession";
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import { punishBookType, startQuery } from "./violationQuery";
import { withoutLicence } from "./withoutLicence";

/** What happened around the user's driving licence. Who has none sees how to register it. */
export class SetupJszServiceView extends ServiceConsultingView {
  constructor() {
    super({
      service: "jszxx",
      prepare(shortcut) {
        if (shortcut === ServiceConButton.违法查询1.name) startQuery(PanelType.驾驶证违章);
        if (shortcut === ServiceConButton.决定书缴款.name) punishBookType.put(PanelType.驾驶证违章);
      },
      ...(!MySession.user?.jszh && { ...withoutLicence, empty: () => nothing }),
    });
  }

  override init() {
    super.init();
    punishBookType.take();
  }
}
