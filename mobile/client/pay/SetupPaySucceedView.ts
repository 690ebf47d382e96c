import * as PayDoneEvent from "../core/PayDoneEvent";
import * as PlaceHistory from "../core/PlaceHistory";
import { TraffPlace } from "../core/places";
import { handledViolation } from "../traff/handledViolation";
import { forgetLeft, openedViolation } from "../traff/listed";
import { decided } from "../traff/punishBook";
import { punishBookType } from "../traff/violationQuery";
import { PaymentResult } from "./PaymentResult";

/** The end of a payment. It leads back to where fines are looked up. */
export class SetupPaySucceedView extends PaymentResult {
  override init() {
    super.init();
    // The browser's way back must not lead to the forms of a fine that may be paid
    handledViolation.take();
    decided.take();
    openedViolation.take();
    forgetLeft();
  }

  protected override leave() {
    if (PayDoneEvent.hasHandler()) return PayDoneEvent.fire();
    const isOfNotice = punishBookType.get() !== undefined;
    PlaceHistory.backTo(new TraffPlace(isOfNotice ? "SetupQueryPunishBookView" : "SetupQueryViolationsView"));
  }
}
