import { MobilePayRemoteService } from "../../../shared/MobilePayRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getMobilePayRemoteService = /* @__PURE__ */ stubOf(MobilePayRemoteService);
