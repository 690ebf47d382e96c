import "pictures/analyse.css";
import { html } from "lit-html";
import type { UUserVehicleInfo } from "../../shared/model/UUserVehicleInfo";
import * as MySession from "../core/MySession";
import { AnalysePlace, UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import { OwnList } from "../core/ui/OwnList";
import { PhoneView } from "../core/ui/PhoneView";
import { SelectWidgetList } from "../core/ui/SelectWidgetList";
import { requestOf } from "../traff/savedVehicles";
import { analysedHistory } from "./history";
import { lackingPanel } from "./lackingPanel";

/** The user's vehicles; each leads to what it has done. */
export class SetupAnalyseVecListView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  protected override readonly next = ["SetupJdcAnalyseView"] as const;
  private readonly tiles = new SelectWidgetList();
  private list: OwnList<"vehicles"> | undefined;

  protected override getTitle() {
    return "违法分析";
  }

  override init() {
    this.list = new OwnList(this, "vehicles");
  }

  protected override content() {
    return html`<div class="ui-scroll ui-pad">${this.list?.draw((vehicles) => this.draw(vehicles))}</div>`;
  }

  private draw(vehicles: readonly UUserVehicleInfo[]) {
    if (!vehicles.length) return lackingPanel("vehicle");
    this.tiles.show(
      vehicles.map((vehicle) => ({
        icon: "analyse-car",
        title: vehicle.hphm ?? "",
        subtitle: `注册日期：${vehicle.registerDate?.slice(0, 10) ?? ""}`,
        onTap: () => this.open(vehicle),
      })),
    );
    return this.tiles.element;
  }

  private open(vehicle: UUserVehicleInfo) {
    UsageStats.trackEvent("历史违法分析", "onclick", "lswffxCarlist");
    analysedHistory.put({ vehicle: requestOf(vehicle) });
    this.goTo(new AnalysePlace("SetupJdcAnalyseView"));
  }
}
