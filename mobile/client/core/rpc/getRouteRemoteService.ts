import { RouteRemoteService } from "../../../shared/RouteRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getRouteRemoteService = /* @__PURE__ */ stubOf(RouteRemoteService);
