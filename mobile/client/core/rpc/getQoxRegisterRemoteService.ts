import { QoxRegisterRemoteService } from "../../../shared/QoxRegisterRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getQoxRegisterRemoteService = /* @__PURE__ */ stubOf(QoxRegisterRemoteService);
