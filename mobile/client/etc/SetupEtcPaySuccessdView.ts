import * as PlaceHistory from "../core/PlaceHistory";
import { EtcPlace } from "../core/places";
import { PaymentResult } from "../pay/PaymentResult";
import { tollOffer } from "./tollPayment";

/** The end of a toll payment. It leads back to the bill, which shows it. */
export class SetupEtcPaySuccessdView extends PaymentResult {
  protected override readonly doneText =
    "业务办理成功！如需非税票据，可凭机动车行驶证原件前往Dremmick市城市路桥收费管理中心服务网点换取。";

  override init() {
    super.init();
    // The browser's way back must not lead to the old bill's form, where he could pay once more
    tollOffer.take();
  }

  protected override leave() {
    PlaceHistory.backTo(new EtcPlace("SetupQueryContributeView"));
  }
}
