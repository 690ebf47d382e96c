import * as PayDoneEvent from "../core/PayDoneEvent";
import * as PlaceHistory from "../core/PlaceHistory";
import { TraffPlace } from "../core/places";
import { PaymentResult } from "./PaymentResult";
import { paidFine } from "./payment";

/** The end of a payment. It leads back to where fines are looked up. */
export class SetupPaySucceedView extends PaymentResult {
  private readonly fine = paidFine.get();

  override init() {
    super.init();
    this.fine?.forget();
  }

  protected override leave() {
    if (PayDoneEvent.hasHandler()) return PayDoneEvent.fire();
    PlaceHistory.backTo(this.fine?.origin ?? new TraffPlace("SetupQueryViolationsView"));
  }
}
