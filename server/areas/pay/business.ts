import type { MobilePayRequest } from "../../../mobile/shared/model/pay/MobilePayRequest";
import { edition } from "../../../settings.json";
import type { World } from "../../World";
import { tolls } from "../etc/payments";
import { preOrderDeposits } from "../preorder/preOrders";
import { fines } from "../traff/fines";
import type { Order } from "./orders";

/** What people pay for, and what a payment changes there. */
export interface Business {
  /** Refuses what can't be ordered: it is paid already, say, or costs something else. */
  check?(world: World, request: MobilePayRequest): void;
  /** The money is on its way, and nobody knows yet whether it arrives. */
  hold?(world: World, request: MobilePayRequest): void;
  /** It hasn't arrived. */
  release?(world: World, request: MobilePayRequest): void;
  settle?(world: World, order: Order): void;
}

const businesses: Record<string, Business> = {
  [edition.violationPayCode]: fines,
  [edition.surveilPayCode]: fines,
  [edition.etcPayCode]: tolls,
  [edition.preOrderPayCode]: preOrderDeposits,
};

/** Some violations have codes of their own; what developers try out changes nothing. */
export const businessOf = ({ businessCode }: MobilePayRequest): Business =>
  businesses[businessCode ?? ""] ?? (businessCode?.startsWith("TRAFF_") ? fines : {});
