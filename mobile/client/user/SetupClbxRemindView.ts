import { PushType } from "../../shared/model/PushType";
import { ReminderView } from "./ReminderView";

/** Whether the user wants to hear that a car's insurance ends. */
export class SetupClbxRemindView extends ReminderView {
  protected readonly reminders = [{ label: "车险到期", code: PushType.车险到期.code }];

  protected override getTitle() {
    return "车辆保险";
  }

  override init() {
    this.backButton.text = "我";
  }
}
