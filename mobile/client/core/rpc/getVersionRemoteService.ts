import { VersionRemoteService } from "../../../shared/VersionRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getVersionRemoteService = /* @__PURE__ */ stubOf(VersionRemoteService);
