import { PushType } from "../../shared/model/PushType";
import { ReminderView } from "./ReminderView";

const follows = PushType.驾驶员违法.code;

/** What the user wants to be reminded of for his driving licence, in two switches. */
export class SetupJszRemindView extends ReminderView {
  protected readonly reminders = [
    { code: PushType.驾驶证到期审验.code, follows },
    { code: PushType.驾驶证换证.code, follows },
    { label: "驾驶证违法提醒", code: PushType.驾驶员违法.code },
    { label: "驾驶证违法办理提醒", code: PushType.驾驶员违法缴款.code },
    { code: PushType.驾驶证审验.code, follows },
    { code: PushType.驾驶证满分.code, follows },
    { code: PushType.驾驶证清分.code, follows },
  ];

  protected override getTitle() {
    return "驾驶证";
  }

  override init() {
    this.backButton.text = "我";
  }
}
