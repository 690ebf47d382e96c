import { PanelType } from "../../shared/_enum/PanelType";
import { TraffServingView } from "./serving/TraffServingView";
import { startQuery } from "./violationQuery";

/** The channel about the user's vehicles. */
export class SetupClwzServingMainView extends TraffServingView {
  protected override readonly kept = "clwzList";
  protected override readonly noticeTitle = "车辆违法";

  constructor() {
    super("clwz", [
      { name: "违法查询", place: "TraffPlace:SetupQueryViolationsView" },
      { name: "历史违法", place: "TraffPlace:SetupViolationsHistoryView" },
    ]);
  }

  protected override get name() {
    return "车辆违法";
  }

  protected override prepare() {
    startQuery(PanelType.车辆违章);
  }
}
