import { FastClaimRemoteService } from "../../../shared/FastClaimRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getFastClaimRemoteService = /* @__PURE__ */ stubOf(FastClaimRemoteService);
