import { PushType } from "../../shared/model/PushType";
import { UserPlace } from "../core/places";
import { ReminderView, remindedVehicle } from "./ReminderView";

/** Whether the user wants to hear of one vehicle's violations. */
export class SetupClwzRemindView extends ReminderView {
  protected override readonly vehicle = remindedVehicle.get();
  override readonly instead = this.vehicle ? undefined : new UserPlace("SetupCarPlateListView");
  protected readonly reminders = [
    { label: "车辆违法提醒", code: PushType.电子警察.code },
    { code: PushType.机动车报废.code },
    { code: PushType.机动车检验有效期到期.code },
  ];

  protected override getTitle() {
    return "车辆违法";
  }

  override init() {
    this.backButton.text = "我";
  }
}
