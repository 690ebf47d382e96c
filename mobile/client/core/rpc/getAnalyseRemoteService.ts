import { AnalyseRemoteService } from "../../../shared/AnalyseRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getAnalyseRemoteService = /* @__PURE__ */ stubOf(AnalyseRemoteService);
