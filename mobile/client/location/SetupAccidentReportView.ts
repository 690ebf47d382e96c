import type { UploadAccidentRequest } from "../../shared/model/UploadAccidentRequest";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import * as UsageStats from "../core/UsageStats";
import { HelpView } from "./HelpView";

/** After an accident: the police hear where it was before somebody there takes the call. */
export class SetupAccidentReportView extends HelpView {
  protected override getTitle() {
    return "事故报案";
  }

  override init() {
    this.backButton.text = "路上";
    super.init();
  }

  protected override call(event: Event) {
    UsageStats.trackEvent("路上", "点击", "路上-事故报案-拨号");
    super.call(event);
  }

  protected override send(report: UploadAccidentRequest) {
    MyRPC.getRoadRemoteService().uploadAccident(report, new MyAsyncCallbackWithoutMessage());
  }
}
