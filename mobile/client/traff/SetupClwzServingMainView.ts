import { PanelType } from "../../shared/_enum/PanelType";
import { ServingView } from "../core/ui/serviceCons/ServingView";
import { keptNotices } from "./serving/keptNotices";
import { startQuery } from "./violationQuery";

/** The channel about the user's vehicles. */
export class SetupClwzServingMainView extends ServingView {
  constructor() {
    super({
      service: "clwz",
      name: "车辆违法",
      showsNews: false,
      drawNotices: keptNotices("clwzList", "车辆违法"),
      shortcuts: [
        { name: "违法查询", place: "TraffPlace:SetupQueryViolationsView" },
        { name: "历史违法", place: "TraffPlace:SetupViolationsHistoryView" },
      ],
      prepare: () => startQuery(PanelType.车辆违章),
    });
  }
}
