import { HljsRemoteService } from "../../../shared/HljsRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getHljsRemoteService = /* @__PURE__ */ stubOf(HljsRemoteService);
