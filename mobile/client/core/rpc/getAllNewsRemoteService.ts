import { AllNewsRemoteService } from "../../../shared/AllNewsRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getAllNewsRemoteService = /* @__PURE__ */ stubOf(AllNewsRemoteService);
