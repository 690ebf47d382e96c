import type { UploadAccidentRequest } from "../../shared/model/UploadAccidentRequest";
import * as LocalRecordStore from "../core/LocalRecordStore";
import { MyAsyncCallbackWithoutMessage } from "../core/MyAsyncCallback";
import * as MyRPC from "../core/MyRPC";
import { telAddress } from "../core/util/telAddress";
import { HelpView } from "./HelpView";
import { LastRoadRescuePhoneNo } from "./LastRoadRescuePhoneNo";

/** After a breakdown: the road rescue hears where the car stands, and is called. */
export class SetupRoadRescueView extends HelpView {
  protected override number = LocalRecordStore.load(LastRoadRescuePhoneNo)?.phoneno ?? "122";
  protected override callsAnyway = true;
  protected override readonly locating = "正在定位...";
  /** As the server has just given it. */
  private newNumber: string | undefined;

  protected override getTitle() {
    return "道路救援";
  }

  override init() {
    super.init();
    const keep = (phoneno: string | null) => {
      if (!phoneno || !telAddress(phoneno)) return;
      this.newNumber = phoneno;
      LocalRecordStore.save(LastRoadRescuePhoneNo, LastRoadRescuePhoneNo.of({ phoneno }));
    };
    MyRPC.getRoadRemoteService().getRoadRescuePhoneNo(new MyAsyncCallbackWithoutMessage(keep));
  }

  protected override send(report: UploadAccidentRequest) {
    MyRPC.getRoadRemoteService().uploadRoadRescue(report, new MyAsyncCallbackWithoutMessage());
    this.number = this.newNumber ?? this.number;
  }
}
