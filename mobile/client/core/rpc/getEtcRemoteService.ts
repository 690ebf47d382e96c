import { EtcRemoteService } from "../../../shared/EtcRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getEtcRemoteService = /* @__PURE__ */ stubOf(EtcRemoteService);
