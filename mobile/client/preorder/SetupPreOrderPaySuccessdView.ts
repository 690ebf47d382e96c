import { OrderStatus } from "../../shared/model/OrderStatus";
import * as PlaceHistory from "../core/PlaceHistory";
import { HomePlace, PreOrderPlace } from "../core/places";
import { paidOffer } from "../core/ui/serviceCons/openedArticle";
import { PaymentResult } from "../pay/PaymentResult";

/** The end of a deposit's payment: on to the confirmation, or back to the offer while it isn't paid. */
export class SetupPreOrderPaySuccessdView extends PaymentResult {
  protected override leave() {
    if (this.result?.orderStatus === OrderStatus.STATUS_SUCCEED.code)
      return this.goTo(new PreOrderPlace("SetupPreOrderConfirmView"));
    paidOffer.put(true);
    PlaceHistory.backTo(new HomePlace("SetupNewsDetailView"));
  }
}
