import { PanelType } from "../../shared/_enum/PanelType";
import * as MySession from "../core/MySession";
import { ServingView } from "../core/ui/serviceCons/ServingView";
import { keptNotices } from "./serving/keptNotices";
import { startQuery } from "./violationQuery";
import { withoutLicence } from "./withoutLicence";

/** The channel about the user's driving licence. Who has none sees how to register it. */
export class SetupJszServingMainView extends ServingView {
  constructor() {
    super({
      service: "jszxx",
      showsNews: false,
      drawNotices: keptNotices(
        "jszList",
        "车辆违法办理",
        ({ pushMessage, contentTemplate }) => pushMessage ?? contentTemplate,
      ),
      shortcuts: [
        { name: "违法查询", place: "TraffPlace:SetupQueryViolationsView" },
        { name: "驾驶证信息", place: "TraffPlace:SetupQueryJszInfoView" },
      ],
      prepare: (shortcut) => shortcut === "违法查询" && startQuery(PanelType.驾驶证违章),
      ...(!MySession.user?.jszh && withoutLicence),
    });
  }
}
