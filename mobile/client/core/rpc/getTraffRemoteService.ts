import { TraffRemoteService } from "../../../shared/TraffRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getTraffRemoteService = /* @__PURE__ */ stubOf(TraffRemoteService);
