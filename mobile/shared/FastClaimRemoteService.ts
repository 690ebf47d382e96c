import { ClaimDetail } from "./model/ClaimDetail";
import { listOf, method, service, text } from "./wire";

/** Places that settle small accidents. */
export const FastClaimRemoteService = service(
  "FastClaimRemoteService",
  "fastclaim",
  "F59F08E0406EDB79F9501A199F9E0F2A",
  {
    /** Phone number, plate number, place or null, empty text. */
    getClaimDetailList: method([text, text, text, text], listOf(ClaimDetail)),
  },
);
