import { html } from "lit-html";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import { OwnList } from "../core/ui/OwnList";
import { PhoneView } from "../core/ui/PhoneView";
import { plateRows } from "./plateRows";
import { remindedVehicle } from "./ReminderView";

/** Leads to the reminders of each of the user's vehicles. */
export class SetupCarPlateListView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private list: OwnList<"vehicles"> | undefined;

  protected override getTitle() {
    return "车牌号码";
  }

  override init() {
    this.list = new OwnList(this, "vehicles");
  }

  protected override content() {
    const rows = this.list?.draw((vehicles) =>
      plateRows(vehicles, "暂无车牌", ({ id, hphm }) => {
        remindedVehicle.put({ id, hphm });
        this.goTo(new UserPlace("SetupCarPlateDetailView"));
      }),
    );
    return html`<div class="ui-scroll ui-pad">${rows}</div>`;
  }
}
