import { PanelType } from "../../shared/_enum/PanelType";
import { ServiceConButton } from "../../shared/_enum/ServiceConButton";
import { ServiceConsultingView } from "../core/ui/serviceCons/ServiceConsultingView";
import { punishBookType, startQuery } from "./violationQuery";

/** What happened around the user's vehicles. */
export class SetupClwzServiceView extends ServiceConsultingView {
  constructor() {
    super({
      service: "clwz",
      prepare(shortcut) {
        if (shortcut === ServiceConButton.违法查询.name) startQuery(PanelType.车辆违章);
        else punishBookType.put(PanelType.车辆违章);
      },
    });
  }

  override init() {
    super.init();
    punishBookType.take();
  }
}
