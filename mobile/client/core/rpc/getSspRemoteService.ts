import { SspRemoteService } from "../../../shared/SspRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getSspRemoteService = /* @__PURE__ */ stubOf(SspRemoteService);
