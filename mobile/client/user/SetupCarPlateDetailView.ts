import { PushType } from "../../shared/model/PushType";
import { UserPlace } from "../core/places";
import { ReminderView, remindedVehicle } from "./ReminderView";

/** What the user wants to be reminded of for one vehicle. */
export class SetupCarPlateDetailView extends ReminderView {
  protected override readonly vehicle = remindedVehicle.get();
  override readonly instead = this.vehicle ? undefined : new UserPlace("SetupCarPlateListView");
  protected override readonly heading = this.vehicle?.hphm;
  protected override readonly tellsSuccess = true;
  protected readonly reminders = [
    { label: "电子警察违法信息提醒", code: PushType.电子警察.code },
    { label: "机动车报废提醒", code: PushType.机动车报废.code },
    { label: "机动车检验提醒", code: PushType.机动车检验有效期到期.code },
  ];

  protected override getTitle() {
    return "我";
  }
}
