import { RouteRemoteService } from "../../mobile/shared/RouteRemoteService";
import { handlers } from "../handlers";

export default handlers(RouteRemoteService, {});
