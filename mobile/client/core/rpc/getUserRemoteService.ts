import { UserRemoteService } from "../../../shared/UserRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getUserRemoteService = /* @__PURE__ */ stubOf(UserRemoteService);
