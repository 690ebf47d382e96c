import { FastClaimRemoteService } from "../../mobile/shared/FastClaimRemoteService";
import { handlers } from "../handlers";

export default handlers(FastClaimRemoteService, {});
