import { nothing } from "lit-html";
import { PanelType } from "../../shared/_enum/PanelType";
import type { UPushMessage } from "../../shared/model/UPushMessage";
import * as MySession from "../core/MySession";
import { licenceCard } from "./licenceCard";
import { TraffServingView } from "./serving/TraffServingView";
import { startQuery } from "./violationQuery";

/** The channel about the user's driving licence. Who has none sees how to register it. */
export class SetupJszServingMainView extends TraffServingView {
  private readonly hasLicence = !!MySession.user?.jszh;
  protected override readonly showsNotices = this.hasLicence;
  protected override readonly closedShortcuts = this.hasLicence ? undefined : ["违法查询", "驾驶证信息"];
  protected override readonly kept = "jszList";
  protected override readonly noticeTitle = "车辆违法办理";

  constructor() {
    super("jszxx", [
      { name: "违法查询", place: "TraffPlace:SetupQueryViolationsView" },
      { name: "驾驶证信息", place: "TraffPlace:SetupQueryJszInfoView" },
    ]);
  }

  protected override contentOf({ pushMessage, contentTemplate }: UPushMessage) {
    return pushMessage ?? contentTemplate;
  }

  protected override above() {
    return this.hasLicence ? nothing : licenceCard(this);
  }

  protected override prepare(shortcut: string) {
    if (shortcut === "违法查询") startQuery(PanelType.驾驶证违章);
  }
}
