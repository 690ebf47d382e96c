import { RoadRemoteService } from "../../../shared/RoadRemoteService";
import { stubOf } from "./RemoteServiceStub";

export const getRoadRemoteService = /* @__PURE__ */ stubOf(RoadRemoteService);
