// What the list of payments and the page of one of them leave for each other.
import type { VOlinePay } from "../../shared/model/VOlinePay";
import { slot } from "../core/MyFactoryImpl";
import type { LeftList } from "../core/ui/PagedList";

/** The list as the user left it for one of its payments. Without it the list begins anew. */
export const leftPayments = slot<{ list: LeftList<VOlinePay>; filter: string }>("leftPayments");

/** The payment that the user has opened. */
export const openedPayment = slot<VOlinePay>("openedPayment", "untilHome");
