import * as PlaceHistory from "../core/PlaceHistory";
import { TraffPlace } from "../core/places";
import { punishBookType } from "../traff/violationQuery";
import { PaymentResult } from "./PaymentResult";

/** The end of a payment. It leads back to where fines are looked up. */
export class SetupPaySucceedView extends PaymentResult {
  protected override leave() {
    const isOfNotice = punishBookType.get() !== undefined;
    PlaceHistory.backTo(new TraffPlace(isOfNotice ? "SetupQueryPunishBookView" : "SetupQueryViolationsView"));
  }
}
