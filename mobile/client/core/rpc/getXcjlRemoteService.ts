import { XcjlRemoteService } from "../../../shared/XcjlRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getXcjlRemoteService = /* @__PURE__ */ stubOf(XcjlRemoteService);
