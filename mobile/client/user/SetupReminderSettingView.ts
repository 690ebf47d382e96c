import "../traff/vehicles.css";
import { html } from "lit-html";
import * as MySession from "../core/MySession";
import { UserPlace } from "../core/places";
import * as UsageStats from "../core/UsageStats";
import * as CellListPanel from "../core/ui/CellListPanel";
import { OwnList } from "../core/ui/OwnList";
import { PhoneView } from "../core/ui/PhoneView";
import * as FieldCheck from "../core/util/FieldCheck";
import { picture } from "../resources/picture";
import { plateRows } from "./plateRows";
import { remindedVehicle } from "./ReminderView";

/** Leads to the reminders of the user's licence and of his vehicles. */
export class SetupReminderSettingView extends PhoneView {
  override readonly instead = MySession.user ? undefined : new UserPlace("SetupLoginView");
  private list: OwnList<"vehicles"> | undefined;

  protected override getTitle() {
    return "我";
  }

  override init() {
    this.list = new OwnList(this, "vehicles");
  }

  protected override content() {
    const plates = this.list?.draw((vehicles) =>
      plateRows(vehicles, "无收藏车辆号码", ({ id, hphm }) => {
        count("车牌号码提醒");
        remindedVehicle.put({ id, hphm });
        this.goTo(new UserPlace("SetupCarPlateDetailView"));
      }),
    );
    return html`
      <div class="ui-scroll ui-pad">
        <h2 class="car_head">驾驶证提醒</h2>
        ${this.licence()}
        <h2 class="car_head marginTop20">车辆号码提醒</h2>
        ${plates}
      </div>`;
  }

  private licence() {
    const number = FieldCheck.maskMiddle(MySession.user?.jszh, 5, 5);
    if (!number)
      return html`<div class="ui-group"><div class="ui-row"><span class="ui-sub">无登记驾驶证号</span></div></div>`;
    const text = html`<img src=${picture("images/user/licence.png")} width="35" height="35" alt="" />${number}`;
    return CellListPanel.render([{ text }], () => {
      count("驾驶证提醒");
      this.goTo(new UserPlace("SetupDriveLicenseView"));
    });
  }
}

const count = (what: string) => UsageStats.trackEvent("我", "onclick", `我-提醒设置-${what}`);
