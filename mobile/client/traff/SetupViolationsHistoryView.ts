import { PanelType } from "../../shared/_enum/PanelType";
import type { WfxwDetailInfo } from "../../shared/model/WfxwDetailInfo";
import { vehicleStep } from "../core/loginGate";
import * as MySession from "../core/MySession";
import { TraffPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { PhoneView } from "../core/ui/PhoneView";
import { historyList } from "./historyList";
import { requestOf } from "./savedVehicles";
import { leftViolations, panelType, pastViolations } from "./violationQuery";

/** The settled violations of the user's current vehicle, by their kind. */
export class SetupViolationsHistoryView extends PhoneView {
  private readonly vehicle = MySession.user?.currentVehicle;
  override readonly instead = this.vehicle ? undefined : vehicleStep(MySession.user);
  protected override readonly next = ["SetupQueryViolationsView"] as const;
  private readonly list = historyList(this, this.vehicle ? { vehicle: requestOf(this.vehicle) } : undefined, {
    open: (violations) => this.open(violations),
  });

  protected override getTitle() {
    return ["历史违法", this.vehicle?.hphm ?? ""] as const;
  }

  override init() {
    this.backButton.text = "车辆违法";
    this.leadBackTo(new TraffPlace("SetupClwzServiceView"));
    this.list.start();
  }

  protected override content() {
    return this.list.element;
  }

  private open(violations: readonly WfxwDetailInfo[]) {
    UsageStats.trackEvent("车辆违章", "点击", "车辆违章-历史违章-历史违章明细");
    pastViolations.put([...violations]);
    panelType.put(PanelType.违章历史);
    leftViolations.take();
    this.goTo(new TraffPlace("SetupQueryViolationsView"));
  }
}
