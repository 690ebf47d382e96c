import { ComponentRemoteService } from "../../../shared/ComponentRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getComponentRemoteService = /* @__PURE__ */ stubOf(ComponentRemoteService);
