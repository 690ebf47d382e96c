import { PreordersQueryResponse } from "./model/preorders/PreordersQueryResponse";
import { method, one, service, text } from "./wire";

/** Pre-orders of the mirror. */
export const PreOrdersService = service("PreOrdersService", "preorder", "2337E7A753938707C4D81271631DEBBD", {
  /** Phone number, plate number. */
  judgePreOrder: method([text, text], one(PreordersQueryResponse)),
});
