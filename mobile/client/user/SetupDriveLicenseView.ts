import * as MySession from "../core/MySession";
import * as FieldCheck from "../core/util/FieldCheck";
import { ReminderView } from "./ReminderView";

/** What the user wants to be reminded of for his driving licence, each by itself. The server knows these as older kinds. */
export class SetupDriveLicenseView extends ReminderView {
  protected override readonly heading = FieldCheck.maskMiddle(MySession.user?.jszh, 5, 5) || "无登记驾驶证号";
  protected override readonly tellsSuccess = true;
  protected readonly reminders = [
    { label: "驾驶证到期审验", code: "JSZ_DQSY" },
    { label: "驾驶证换证提醒", code: "JSZ_HZTX" },
    { label: "驾驶员违法提醒", code: "JSY_WFTX" },
    { label: "驾驶员违法缴款", code: "JSY_WFJK" },
    { label: "驾驶证审验提醒", code: "JSZ_SYTX" },
    { label: "驾驶证满分提醒", code: "JSZ_MFTX" },
  ];

  protected override getTitle() {
    return "我";
  }
}
